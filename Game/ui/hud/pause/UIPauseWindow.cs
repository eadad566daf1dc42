using NetMessage;
using static NetMessage.eSINGLE_GAME_MODE;

namespace Plumefrolic;

/// <summary>
/// Asks whether to stay in a round or to leave it. The lobby uses it too, for rounds that were left unfinished: then both answers are the
/// caller's.
/// </summary>
public sealed class UIPauseWindow : UIPopupBase
{
    public Q4Text m_Title;
    public Q4Text giveUpWarningDescription;
    public Q4Text mStayText;
    public Q4Text mLeaveText;

    PAUSEWINDOWTYPE pauseWindowType = PAUSEWINDOWTYPE.COUNT;
    eSINGLE_GAME_MODE singleGameMode = SINGLE_GAME_MODE_MAX;
    Action? continueAction;
    Action? giveUpAction;
    bool m_ActionTaken;

    public enum PAUSEWINDOWTYPE
    {
        INGAME_PAUSE,
        LOGIN_CONTINUE,
        LOGIN_SINGLELEAGUEGIVEUP,
        MAINMENU_SINGLELEAGUEGIVEUP,
        MENU_RESTART,
        COUNT,
    }

    static RoomManager Room => RoomManager.Instance;

    bool AsksForUnfinished => continueAction is not null && giveUpAction is not null;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_ActionTaken = false;
        if (metadata?.Get<object>("pauseWindowType") is PAUSEWINDOWTYPE type) pauseWindowType = type;
        if (metadata?.Get<object>("singleGameMode") is eSINGLE_GAME_MODE mode) singleGameMode = mode;
        continueAction = metadata?.Get<Action>("continueAction");
        giveUpAction = metadata?.Get<Action>("giveUpAction");
        bool mustAnswer = AsksForUnfinished && pauseWindowType is PAUSEWINDOWTYPE.LOGIN_CONTINUE or PAUSEWINDOWTYPE.LOGIN_SINGLELEAGUEGIVEUP;
        EnableBackgroundClose = !mustAnswer && metadata?.Get<object>("Enable_Background_Close") is not false;
        EnableBackButtonTouchClose = !mustAnswer && metadata?.Get<object>("Enable_BackButton_Close") is not false;
        m_Title.TextKey = AsksForUnfinished ? "PAUSE_UNFINISHED_TITLE" : "PAUSE_TITLE";
        string description = metadata?.Get<string>("Description_Text") ?? "";
        if (description.Length > 0) giveUpWarningDescription.text = description;
        else giveUpWarningDescription.TextKey = WarningKey();
        mStayText.TextKey = KeyOr(metadata, "Continue_Continue_Button_Text", "PAUSE_STAY");
        mLeaveText.TextKey = KeyOr(metadata, "Continue_GiveUp_Button_Text", "PAUSE_LEAVE");
    }

    static string KeyOr(Metadata? metadata, string name, [TextKey] string usual) => metadata?.Get<string>(name) is { Length: > 0 } given ? given : usual;

    /// <summary>What the player loses by leaving.</summary>
    [return: TextKey]
    string WarningKey() => singleGameMode switch
    {
        _ when Room.IsObserverMode && Room.IsMultiGame => "OBSERVE_04",
        _ when Room.IsMultiStrokeRule => "INGAME_MENU_08",
        SINGLE_GAME_MODE_PRACTICE when Room.IsGameTipMode => "INGAME_MENU_07",
        SINGLE_GAME_MODE_REPLAY => "REPLAY_OUT",
        SINGLE_GAME_MODE_TOUR or SINGLE_GAME_MODE_OPENINVITATIONAL => "TOUR_OUT_SCORE",
        SINGLE_GAME_MODE_TRAINING => "INGAME_MENU_05",
        SINGLE_GAME_MODE_LEAGUE when Room.IsNearPinGame => "INGAME_MENU_11",
        _ => "INGAME_MENU_02",
    };

    public void OnClickStay() => Answer(continueAction, static () => { });

    public void OnClickLeave() => Answer(giveUpAction, LeaveRound);

    /// <summary>A round that the server has opened is given up there first.</summary>
    static void LeaveRound()
    {
        if (Room.SingleGameMode != SINGLE_GAME_MODE_PRACTICE && CNetwork.Instance.IsConnectToGameServer())
            CNetwork.Instance.NetworkForceExitProcessInGame();
        else CEngine.Instance!.EndGame();
    }

    public void OnClickOption() => UIWindowManager.Instance?.ShowPopupOption(WindowType);

    /// <summary>Only the first press counts.</summary>
    void Answer(Action? given, Action usual)
    {
        if (m_ActionTaken) return;
        m_ActionTaken = true;
        OnClose();
        (AsksForUnfinished ? given! : usual)();
    }
}

using Q4.GAME;
using static NetMessage.eSINGLE_GAME_MODE;

namespace Plumefrolic;

/// <content>The question, and the loss that the player has to expect.</content>
public sealed partial class UIPauseWindow
{
    void SetGameLeftText(Metadata? metadata)
    {
        if (AsksForLeague)
        {
            m_Title.TextKey = "SINGLE_LEAGUE";
            giveUpWarningDescription.TextKey = "PATCH_SINGLEMODE_DATA_FAIL_01";
            mStayText.TextKey = "PATCH_SINGLEMODE_DATA_FAIL_02";
            mLeaveText.TextKey = pauseWindowType == PAUSEWINDOWTYPE.LOGIN_SINGLELEAGUEGIVEUP
                ? "PATCH_SINGLEMODE_DATA_FAIL_03" : "BUTTON_TEXT_02";
            return;
        }
        if (!AsksAboutUnfinishedRound) m_Title.TextKey = Room.IsMatchRule ? "PAUSE_MATCH_TITLE" : "PAUSE_TITLE";
        else if (pauseWindowType == PAUSEWINDOWTYPE.INGAME_PAUSE)
            m_Title.TextKey = Tricks.CurrentModeTable?.gameName ?? "PAUSE_TITLE"; // asks whether the lesson's result should count
        else if (GetRoundNameKey() is { } roundNameKey)
            m_Title.text = CTextData.GetTextFormat("CONTINUE_1", CTextData.GetText(roundNameKey));
        else m_Title.TextKey = "PAUSE_UNFINISHED_TITLE";
        string description = metadata.Get("Description_Text", "");
        if (description.Length > 0) giveUpWarningDescription.text = description;
        else giveUpWarningDescription.TextKey = GetWarningKey();
        mStayText.TextKey = GetTextKey(metadata, "Continue_Continue_Button_Text", IsWatching ? "WATCH_STAY" : "PAUSE_STAY");
        mLeaveText.TextKey = GetTextKey(metadata, "Continue_GiveUp_Button_Text",
            !AsksAboutUnfinishedRound && MustStay ? "800040" : IsWatching ? "WATCH_LEAVE" : "PAUSE_LEAVE");
    }

    bool IsWatching => Room.IsObserverMode || singleGameMode == SINGLE_GAME_MODE_REPLAY;

    static bool MustStay => Room.IsMultiStrokeRule && !Room.IsObserverMode && !Room.IsAlone;

    static string GetTextKey(Metadata? metadata, string name, [TextKey] string defaultKey) =>
        metadata?.Get<string>(name) is { Length: > 0 } key ? key : defaultKey;

    /// <summary>The name of the unfinished round.</summary>
    [return: TextKey]
    string? GetRoundNameKey() => singleGameMode switch
    {
        SINGLE_GAME_MODE_TOUR => "CONTINUE_TOUR",
        SINGLE_GAME_MODE_TRAINING => "CONTINUE_TRAINING",
        SINGLE_GAME_MODE_STORY => "CONTINUE_STORY",
        SINGLE_GAME_MODE_AI_MATCH => "CONTINUE_MATCH",
        SINGLE_GAME_MODE_MINIGAME => "CONTINUE_MINIGAME",
        SINGLE_GAME_MODE_OPENINVITATIONAL => "CONTINUE_INVITATIONAL",
        SINGLE_GAME_MODE_LEAGUE when SingleRoundingSave.Instance.IsLoadedNearPin => "CONTINUE_MINIGAME",
        SINGLE_GAME_MODE_LEAGUE => "SINGLE_LEAGUE",
        _ => null,
    };

    [return: TextKey]
    string GetWarningKey() => singleGameMode switch
    {
        _ when Room.IsObserverMode && Room.IsShared => "OBSERVE_04",
        _ when Room.IsMultiStrokeRule && AsksAboutUnfinishedRound => "INGAME_MENU_10",
        _ when MustStay => "INGAME_MENU_08",
        _ when Room.IsClanWarMatchMode => "INGAME_MENU_12",
        SINGLE_GAME_MODE_PRACTICE when Room.IsGameTipMode => "INGAME_MENU_07",
        SINGLE_GAME_MODE_REPLAY => "REPLAY_OUT",
        SINGLE_GAME_MODE_TOUR or SINGLE_GAME_MODE_OPENINVITATIONAL => "TOUR_OUT_SCORE",
        SINGLE_GAME_MODE_TRAINING => "INGAME_MENU_05",
        SINGLE_GAME_MODE_LEAGUE => Room.IsNearPinGame ? "INGAME_MENU_11" : "LEAGUE_OUT",
        _ => "INGAME_MENU_02",
    };
}

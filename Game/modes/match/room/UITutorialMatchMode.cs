using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The screen before a new player's first match. It shows both golfers and one sentence about the rules, and then starts by itself.
/// </summary>
public sealed class UITutorialMatchMode : UIMenuBase
{
    public const string keyActId = "ACT_ID";

    const uint FirstAct = 2001;
    const int CountdownSeconds = 5;

    public SceneObject m_Panel;
    public Lettering m_StartCount;
    public Q4Text m_MyName;
    public Q4Text m_MyLevel;
    public Q4Text m_OtherName;
    public Q4Text m_OtherLevel;

    uint actId;

    /// <summary>Whether the start of the round has been requested, or the player has gone back.</summary>
    bool isDecided;

    /// <summary>Not shown to players who have already played or left a match.</summary>
    public static bool IsNeeded => Matches.IsFirstMatchGame && !QuestManager.ShouldSkipGuides;

    public static Metadata FirstMatch => new() { { keyActId, FirstAct } };

    static List<eCHAR_TYPE> Team => Golfers.GetCharacterDeck(eDeckType.match);

    /// <summary>No further guides are needed here. Those about matches are shown in the menu of the matches.</summary>
    protected override bool AllowsTutorials => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        ShowsTopbarOnEnter = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        actId = metadata.Get(keyActId, actId);
        m_Panel.Active = false;
        if (CinematicMovieManager.Instance.GetMatchMovieName(Team[0]) is { Length: > 0 } movieName)
            Windows.ShowPopupVideoPlayer(movieName, Team[0], ShowOpponent);
        else ShowOpponent();
    }

    void ShowOpponent()
    {
        if (this == null) return;
        m_Panel.Active = true;
        PLAY_DECK_INFO ownDeck = Golfers.MakeDeckInfo(Team[0]);
        MatchOpponent opponent = MatchOpponent.CreateForTutorial(Story.GetAct(actId));
        Matches.Opponent = opponent;
        Matches.SetPreviousMatchData();
        LobbyStage.OpenMeeting(ownDeck).ShowRival(opponent.Golfer);
        (m_MyName.text, m_MyLevel.text) = (Login.teamName, FormatLevel(ownDeck));
        (m_OtherName.text, m_OtherLevel.text) = (opponent.Name, $"{FormatLevel(opponent.Golfer)}, {CTextData.GetText("HOUSE_PLAYER")}");
        SoundManager.Instance?.PlayGameSE("se_vs_fight01_all", 1f);
        StartRoutine(StartReadyCoroutine());
    }

    static string FormatLevel(PLAY_DECK_INFO golfer) => CTextData.GetTextFormat("GENERAL_LEVEL", golfer.level);

    public override void OnExit()
    {
        LobbyStage.Current?.ShowRival(null);
        base.OnExit();
    }

    IEnumerator StartReadyCoroutine()
    {
        for (int secondsLeft = CountdownSeconds; secondsLeft > 0; secondsLeft--)
        {
            m_StartCount.Content = $"{secondsLeft}";
            yield return Wait.RealSeconds(1f);
        }
        Network.networkInfoHelper.RequestInfos(
            [eSERVER_GAME_REQ.GAME_REQ_CADDIE_INFO, eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO, eSERVER_GAME_REQ.GAME_REQ_SINGLE_GAME_INFO],
            TeeOff, new PacketErrorTrigger(ReturnToLobby));
    }

    void TeeOff()
    {
        if (this == null || isDecided) return; // the player has gone back
        if (!DesktopNotifications.IsGameFocused) // the player had switched to another window before the menu opened
        {
            HandleMissedMatch();
            return;
        }
        isDecided = true;
        Network.GAME_REQ_SINGLE_GAME_START((int)Story.GetAct(actId).mStageId, Team, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH)
            .Await(onRefused: ReturnToLobby);
    }

    void ReturnToLobby()
    {
        if (this != null) Windows.ChangeMenu(eMENU_MODE.LOBBY);
    }

    /// <summary>Returns to the lobby with a message that the match was missed.</summary>
    void HandleMissedMatch()
    {
        isDecided = true;
        ReturnToLobby();
        DeferredNotifications.ShowWhenIdle("MATCH_MISSED");
    }

    public override void StartMenuFadeIn()
    {
        base.StartMenuFadeIn();
        isDecided = true;
    }

    /// <summary>The first touch only ends the film.</summary>
    public override bool OnTouchBackButton() => m_Panel.Active;

    /// <summary>If the player switches to another window during the film, the match doesn't start.</summary>
    protected override void OnPaused(bool isPaused)
    {
        if (isPaused && !isDecided && m_Panel.Active) HandleMissedMatch();
    }
}

using System.Collections;

namespace Plumefrolic;

/// <summary>Before a newcomer's first match: both golfers face to face, and one sentence on what counts. It begins by itself.</summary>
public sealed class UITutorialMatchMode : UIMenuBase
{
    public const string keyActId = "ACT_ID";

    const uint FirstAct = 2001;
    const int Seconds = 5;

    public SceneObject m_Panel;
    public Lettering m_StartCount;
    public Q4Text m_MyName;
    public Q4Text m_MyLevel;
    public Q4Text m_OtherName;
    public Q4Text m_OtherLevel;

    uint actId;

    /// <summary>The server has been asked to open the round, or the player turns back: either way it is decided.</summary>
    bool isOff;

    /// <summary>A player who has played a match, or left one, knows how it goes.</summary>
    public static bool IsWanted => Matches.IsFirstMatchGame && !QuestManager.SkipsGuides;

    public static Metadata FirstMatch => new() { { keyActId, FirstAct } };

    static List<eCHAR_TYPE> Team => Golfers.GetCharacterDeck(eDeckType.match);

    /// <summary>All is said already. What there is to tell of matches waits for their lobby.</summary>
    protected override bool HasGuides => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        IsOnEnterShowTopbar = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        actId = metadata.Get(keyActId, actId);
        m_Panel.Active = false;
        if (CinematicMovieManager.Instance.GetMatchMovieName(Team[0]) is { Length: > 0 } film)
            Windows.ShowPopupVideoPlayer(film, Team[0], Meet);
        else Meet();
    }

    void Meet()
    {
        if (this == null) return;
        m_Panel.Active = true;
        PLAY_DECK_INFO own = Golfers.MakeDeckInfo(Team[0]);
        MatchOpponent opponent = MatchOpponent.First(Story.GetAct(actId));
        Matches.Opponent = opponent;
        Matches.SetPreviousMatchData();
        LobbyStage.OpenMeeting(own).ShowRival(opponent.Golfer);
        (m_MyName.text, m_MyLevel.text) = (Login.teamName, LevelOf(own));
        (m_OtherName.text, m_OtherLevel.text) = (opponent.Name, $"{LevelOf(opponent.Golfer)}, {CTextData.GetText("HOUSE_PLAYER")}");
        SoundManager.Instance?.PlayGameSE("se_vs_fight01_all", 1f);
        StartRoutine(StartReadyCoroutine());
    }

    static string LevelOf(PLAY_DECK_INFO golfer) => CTextData.GetTextFormat("GENERAL_LEVEL", golfer.level);

    public override void OnExit()
    {
        LobbyStage.Current?.ShowRival(null);
        base.OnExit();
    }

    IEnumerator StartReadyCoroutine()
    {
        for (int left = Seconds; left > 0; left--)
        {
            m_StartCount.Content = $"{left}";
            yield return Wait.RealSeconds(1f);
        }
        Network.networkInfoHelper.RequestInfos(
            [eSERVER_GAME_REQ.GAME_REQ_CADDIE_INFO, eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO, eSERVER_GAME_REQ.GAME_REQ_SINGLE_GAME_INFO],
            TeeOff, new PacketErrorTrigger(TurnBack));
    }

    void TeeOff()
    {
        if (this == null || isOff) return; // the player has turned back meanwhile
        if (!DeviceNotices.IsSeen) // he had turned away before the menu was there
        {
            MissMatch();
            return;
        }
        isOff = true;
        Network.GAME_REQ_SINGLE_GAME_START((int)Story.GetAct(actId).mStageId, Team, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH)
            .Await(refused: TurnBack);
    }

    void TurnBack()
    {
        if (this != null) Windows.ChangeMenu(eMENU_MODE.LOBBY);
    }

    /// <summary>The lobby would look as if he had never touched its button.</summary>
    void MissMatch()
    {
        isOff = true;
        TurnBack();
        LateNews.WhenFree("MATCH_MISSED");
    }

    public override void StartMenuFadeIn()
    {
        base.StartMenuFadeIn();
        isOff = true;
    }

    /// <summary>The first touch only ends the film.</summary>
    public override bool OnTouchBackButton() => m_Panel.Active;

    /// <summary>A match would begin without somebody who has turned away. The film waits for him.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused && !isOff && m_Panel.Active) MissMatch();
    }
}

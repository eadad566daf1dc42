namespace Plumefrolic;

/// <summary>
/// The conversations of the story's characters in leagues, fairs and the weekly challenge: at the start of a hole, before a stroke, and at
/// the end.
/// </summary>
public sealed class InGameTalkMgr : Singleton<InGameTalkMgr>, IShotListener
{
    const int AnyValue = -1;

    public List<InGameTalkTable> InGameTalkTableList { get; private set; } = [];

    /// <summary>The keys of conversations that are shown only once.</summary>
    public IEnumerable<string> TalkNotes => InGameTalkTableList.Where(static row => row.save).Select(static row => row.GetKey());

    /// <summary>Without the league: its conversations about a lost round would be wrong, because such a round still counts.</summary>
    static eINGAMETALK_MAIN CurrentModeExceptLeague =>
        Room.IsSingleGameEventMode ? eINGAMETALK_MAIN.EVENT : Room.IsSingleGameTriMode ? eINGAMETALK_MAIN.TRI : eINGAMETALK_MAIN.MAX;

    static eINGAMETALK_MAIN CurrentMode =>
        CurrentModeExceptLeague == eINGAMETALK_MAIN.MAX && Room.IsSingleLeagueGame ? eINGAMETALK_MAIN.SINGLE : CurrentModeExceptLeague;

    public void Parse() => InGameTalkTableList = BinaryParser.StartLoadData<InGameTalkTable>("INGAME_TALK_TABLE_data");

    /// <summary>Called before the first stroke of a hole.</summary>
    /// <returns>Whether a conversation has started. The hole begins after it.</returns>
    public bool CheckInGameTalkStart()
    {
        if (CPlayerManager.CurPlayerInstance() is not { m_bMyPlayer: true } golfer) return false;
        if (FindTalk(CurrentMode, eINGAMETALK_CATEGORY.ENTER, Terrain.GetHoleIndex(), AnyValue) is not { } talk) return false;
        golfer.StartDrama();
        StartTalk(talk, golfer.EndDrama);
        return true;
    }

    /// <summary>The last stroke before which conversations were checked.</summary>
    Q4.GAME.ShotRecord? discussedShot;

    /// <summary>Doesn't repeat a conversation after a cancelled swing.</summary>
    void IShotListener.OnAddress(CPlayer golfer)
    {
        if (!golfer.m_bMyPlayer || discussedShot is not null && discussedShot == golfer.mCurShotRecord) return;
        discussedShot = golfer.mCurShotRecord;
        CheckShotTalkStart(Terrain.GetHoleIndex(), golfer.GetHoleShotCount());
    }

    /// <summary>Called before every stroke.</summary>
    public bool CheckShotTalkStart(int holeIndex, int shotCount)
    {
        if (FindTalk(CurrentMode, eINGAMETALK_CATEGORY.SHOT, holeIndex, shotCount) is not { } talk) return false;
        CPlayer? golfer = CPlayerManager.CurPlayerInstance();
        golfer?.SetTutorialPauseState(true);
        StartTalk(talk, () => golfer?.SetTutorialPauseState(false));
        return true;
    }

    public void StageClear() => StartFinalTalk(CurrentMode, eINGAMETALK_CATEGORY.CLEAR);

    public void StageFail() => StartFinalTalk(CurrentModeExceptLeague, eINGAMETALK_CATEGORY.FAIL);

    /// <summary>
    /// Starts a conversation at the end of a round. It stops the music that would follow the victory music, so that is played after the
    /// last text.
    /// </summary>
    void StartFinalTalk(eINGAMETALK_MAIN mode, eINGAMETALK_CATEGORY category)
    {
        if (FindTalk(mode, category, AnyValue, AnyValue) is { } talk) StartTalk(talk, static () => SoundManager.Instance?.PlayRewardBGM());
    }

    static void StartTalk(InGameTalkTable talk, Action onFinished) =>
        CInGameDramaStarter.ExistingOrNew.StartDramaForTutorial(talk.ann_value, talk.ann_index, onFinished);

    /// <summary>The first conversation that fits. Players who skip guides don't see any.</summary>
    InGameTalkTable? FindTalk(eINGAMETALK_MAIN mode, eINGAMETALK_CATEGORY category, int holeIndex, int shotCount) =>
        QuestManager.ShouldSkipGuides ? null
        : InGameTalkTableList.Find(row => CheckTable(mode, row, category, holeIndex, shotCount) && CheckSave(row));

    public static bool CheckTable(eINGAMETALK_MAIN mainMode, InGameTalkTable row, eINGAMETALK_CATEGORY category,
        int holeIndex, int shotCount) =>
        row.active && row.category == category && CheckMainMode(mainMode, row) && (holeIndex == AnyValue || row.hole == holeIndex)
        && (shotCount == AnyValue || row.shot == shotCount) && !Room.IsUnattended;

    public static bool CheckMainMode(eINGAMETALK_MAIN mainMode, InGameTalkTable row) => row.main_mode == mainMode && mainMode switch
    {
        eINGAMETALK_MAIN.EVENT =>
            Fairs.LocalStageData is var fairStage && (row.mode_sub, row.sub_category) == (fairStage.groupID, fairStage.stageID),
        eINGAMETALK_MAIN.SINGLE => League.m_data is var season && row.mode_sub == season.Division
            // cups and events start counting at 1 again
            && League.GetCurrentSingleLeagueGame() is { game_type: eSINGLE_GAME_TYPE.REGULAR or eSINGLE_GAME_TYPE.POST } game
            && row.sub_category == game.game_order_index
            && row.mode == (season.PostSeasonMode ? eINGAMETALK_MODE.POST : eINGAMETALK_MODE.REGULAR),
        eINGAMETALK_MAIN.TRI => Dome.LocalData is { } week && row.sub_category == week.currentStageID,
        _ => false,
    };

    /// <summary>Whether a conversation can be shown. One that is shown only once is marked as seen.</summary>
    public static bool CheckSave(InGameTalkTable row)
    {
        if (!row.save) return true;
        if (AccountNotes.Get(row.GetKey()) != "") return false;
        AccountNotes.Set(row.GetKey(), $"{true}");
        return true;
    }
}

namespace Plumefrolic;

/// <summary>
/// Match play against one opponent: fewer strokes win a hole, more holes win the match. The round's host (the server or the
/// <see cref="MatchReferee"/>) decides whose turn it is and who has won.
/// </summary>
public sealed partial class GameRuleMatch : GameRuleVersus
{
    const float NoticeDelay = 3f;

    /// <summary>Seconds; shorter because a play-off that begins near the green shows less of the hole.</summary>
    const float ShortNoticeDelay = 1f;

    /// <summary>Whether the match is level and the ball nearer to the pin after one stroke wins.</summary>
    static bool IsPlayOff => Terrain.IsExtraHole();

    /// <summary>
    /// The opponent of a ranked match or a league rival follows a recorded round if there is one. In other modes, the next of the player's
    /// golfers is the opponent.
    /// </summary>
    public override void AddComputerOpponents()
    {
        if (Room.SingleGameMode is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE
            && AiOpponents.AIReplayRoundDataList.Count > 0)
            base.AddComputerOpponents();
        else if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH && Matches.Opponent is { } opponent)
            Room.AddPlayer(new NetAIPlayer(opponent));
        else if (Room.IsSingleLeagueGame && League.Opponent is { } rival) Room.AddPlayer(new NetAIPlayer(rival, LocalPlayer.CharType));
        else Room.AddPlayer(new NetAIPlayer(Golfers.NextCharacterSlotFormal(LocalPlayer.CharType), 1));
    }

    /// <summary>The place where the server starts the play-off, or where it started before an interruption.</summary>
    public sGAME_NOT_EXTRA_TIME_HOLE_INFO? AnnouncedPlayOff { private get; set; }

    protected override void OnInitHole(byte holeIndex)
    {
        if (IsPlayOff && (AnnouncedPlayOff ?? GetPlayOffStart()) is { } start) Terrain.StartPlayOff(start);
        base.OnInitHole(holeIndex);
    }

    /// <summary>The opponent's recording may already contain the place. Short holes are played from the tee.</summary>
    static sGAME_NOT_EXTRA_TIME_HOLE_INFO? GetPlayOffStart() => Terrain.mCurHole is not { mPar: > 3 } hole ? null
        : BaseRecording?.GetHole(hole.mID) is { IsExtraTimeHole: true } recorded ? recorded.ExtraTimeHoleInfo
        : ExtraHoleMaker.DrawStart(hole);

    /// <summary>The strokes skipped in a play-off, which starts one stroke away from the green.</summary>
    public static byte GetSkippedStrokes(Hole hole) => (byte)Math.Max(hole.mPar - 3, 0);

    protected override void OnInitFinish(byte holeIndex)
    {
        base.OnInitFinish(holeIndex);
        Room.Host.BeginHole();
        if (IsOnlyResultMissing) return;
        AnnounceSpecialHole();
        AnnouncePlayOff();
    }

    /// <summary>Whether the match was interrupted after the hole's last ball, so that only its result is left.</summary>
    static bool IsOnlyResultMissing => Room.GetOtherPlayer() is { } opponent
        && MatchReferee.IsHoleOver(LocalPlayer.mRoundingRecords.mRecords, opponent.mRoundingRecords.mRecords,
            Terrain.GetHoleIndex(), IsPlayOff);

    /// <summary>Announces what is special about the hole that begins.</summary>
    static void AnnounceSpecialHole()
    {
        eDORMIE dormie = Room.IsEnableDormieRound();
        string? notice = dormie switch
        {
            eDORMIE.MINE => "MATCHPLAY_TEXT_006",
            eDORMIE.THEIRS => "MATCHPLAY_TEXT_007",
            _ => Terrain.IsExtraHole() ? Matches.mDefaultMatchRule.suddenDeathTipText : null,
        };
        if (notice is not null) UIWindowManager.Instance?.ShowInstancePopup(notice, NoticeDelay);
        if (dormie != eDORMIE.NONE) HudTexts?.ShowImageTextDormieHole(1f, 1f);
    }

    static void AnnouncePlayOff()
    {
        if (UIWindowManager.Instance?.InGame?.GetGameUI<UIExtraTime>() is not { } playOff) return;
        playOff.IsActive = IsPlayOff;
        bool fromTee = Terrain.StartPosition == Terrain.m_sTShotPos;
        if (IsPlayOff) playOff.InitAnimation(fromTee ? CConst.MATCH_EXTRA_TIME_UI_DELAY : ShortNoticeDelay);
    }

    public override sGAME_NOT_GAME_RESULT MakeGameResult() => (Room.Host as MatchReferee)?.MakeGameResult() ?? base.MakeGameResult();

    public override void EndHoleResultDirection(MessageParam[] parameters)
    {
        base.EndHoleResultDirection(parameters);
        Hud?.GetGameUI<UIHoleResultInfoMatch>()?.Init(Terrain.IsExtraHole());
        Room.Host.OnHoleResultShown();
    }
}

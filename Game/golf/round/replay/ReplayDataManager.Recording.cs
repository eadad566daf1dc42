using Q4.GAME;

namespace Plumefrolic;

/// <content>Keeps the player's own round, hole after hole, so that it can be watched.</content>
public sealed partial class ReplayDataManager
{
    ReplayRoundData? recording;

    /// <summary>The round that is being watched, or was last.</summary>
    public ReplayRoundData? Watched { get; set; }

    static RoomManager Room => RoomManager.Instance;

    /// <summary>Only rounds that are played to the cup: the strokes of others, and holes that were given, aren't there to be seen.</summary>
    static bool IsWorthWatching => !Room.IsMultiGame && !Room.IsReplayMode && !Room.IsMatchRule && !Room.IsNearPinGame && !Room.IsGameTipMode
        && !Room.IsBuiltInTutorialMode;

    public void KeepHole(Hole hole, Record holeRecord)
    {
        if (!IsWorthWatching) return;
        uint stage = CTerrain.Instance.mCurStage.mID;
        int before = holeRecord.mHole - 1;
        if (recording is null && before > 0) recording = LoadFromFile(); // the round goes on after a break
        if (recording is null || recording.StageId != stage || recording.ReplayHoleDataList.Count != before) recording = BeginRound(stage);
        ReplayHoleData played = MakeHole(hole, holeRecord, Room.m_GameRuleType);
        played.ShotTimelineList.RemoveAll(static shot => !shot.IsStruck);
        recording.AddReplayHoleData(played);
        recording.HolePlayOrderList.Add(hole.mID);
        recording.TagPlayCharCount = 1;
        SaveToFile(recording);
    }

    /// <summary>Whoever is watched enters the room.</summary>
    public void OnStartReplay()
    {
        if (Watched is { } round) Room.AddPlayer(new NetReplayPlayer(round));
    }

    static ReplayRoundData BeginRound(uint stage) => new()
    {
        PlayerId = LoginData.Instance.playerID,
        NickName = Room.m_tMyPlayer.ShownName,
        Grade = Room.m_tMyPlayer.grade,
        MatchLadderPoint = Room.m_tMyPlayer.matchLadderPoint,
        StageId = stage,
    };
}

using System.Text.Json.Nodes;
using Q4.GAME;

namespace Plumefrolic;

/// <content>Saves the player's own round hole by hole, so that it can be watched.</content>
public sealed partial class ReplayDataManager
{
    /// <summary>The current round and its file.</summary>
    (string File, ReplayRoundData Round)? recording;

    /// <summary>The round that is being watched, or was last.</summary>
    public ReplayRoundData? WatchedRound { get; set; }

    /// <summary>
    /// Only rounds without opponents in which every hole is played out are recorded: in others, strokes would be missing.
    /// </summary>
    static bool IsRecordable => !Room.IsVersusRule && !Room.IsReplayMode && Room.PlaysWholeHoles;

    /// <summary>
    /// Whether the recording is needed for another round: a player who has lost the connection may practise before continuing a round,
    /// which still needs its first holes then.
    /// </summary>
    static bool IsFileReserved => !SingleRoundingSave.IsRoundResumable && SingleRoundingSave.HasOpenRound;

    /// <summary>
    /// The recording of the current round. It is read from its file after a restart, or if another player or another server was used in
    /// between.
    /// </summary>
    ReplayRoundData? OwnRecording
    {
        get
        {
            if (recording?.File != OwnFilePath) recording = LoadFromFile() is { } saved ? (OwnFilePath, saved) : null;
            return recording?.Round;
        }
    }

    public void SaveHole(Hole hole, Record holeRecord)
    {
        if (!IsRecordable || IsFileReserved) return;
        uint stage = Terrain.mCurStage.mID;
        int previousHoleCount = holeRecord.mHole - 1;
        ReplayRoundData round = previousHoleCount > 0 && OwnRecording is { } current && current.StageId == stage
            && current.ReplayHoleDataList.Count == previousHoleCount
            ? current : BeginRound(stage);
        recording = (OwnFilePath, round);
        ReplayHoleData recordedHole = CreateHoleData(hole, holeRecord, Room.m_GameRuleType);
        recordedHole.ShotTimelineList.RemoveAll(static shot => !shot.IsStruck);
        round.AddReplayHoleData(recordedHole);
        round.HolePlayOrderList.Add(hole.mID);
        round.TagPlayCharCount = 1;
        SaveToFile(round);
    }

    /// <summary>
    /// Uploads the player's best round of a tour or an invitational, so that others can watch it and play against it. It may have ended
    /// before a restart. If the recording is incomplete, an empty one replaces the last best round, whose score is no longer listed.
    /// </summary>
    public void ShareRound()
    {
        CStage stage = Terrain.mCurStage;
        bool isComplete = OwnRecording is { } saved && saved.StageId == stage.mID && saved.ReplayHoleDataList.Count == stage.HoleCount;
        ReplayRoundData round = isComplete ? OwnRecording! : BeginRound(stage.mID);
        if (!isComplete) round.DeckInfo.DeckInfoList.AddRange(Room.m_tMyPlayer.GetPlayDeckInfo());
        string deck = Convert.ToBase64String(DataSerializer.Serialize(round.DeckInfo));
        if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR)
            Web.GAME_REQ_SAVE_REPLAY_DATA(Tour.CompetitionInfo.tourUniqueId, deck, Pack(round));
        else
            Web.GAME_REQ_OPEN_INVITATIONAL_SAVE_REPLAY_DATA(Invitational.PlayRoundIndex, (int)round.StageId, deck, Pack(round));
    }

    /// <summary>Requests the round that somebody played in a tour; null if it isn't saved or is damaged.</summary>
    public static void RequestRound(long userId, long tourUniqueId, Action<ReplayRoundData?> onAnswer) =>
        Web.GAME_REQ_REPLAY_DATA(userId, tourUniqueId, answer => onAnswer(ReadRound(answer)));

    /// <summary>Reads a round from the web server's answer; null if there is none or it is damaged.</summary>
    public static ReplayRoundData? ReadRound(JsonNode? answer)
    {
        try
        {
            return answer is JsonObject { Count: > 0 } fields && fields["replayData"] is { } packed
                && Unpack(Convert.FromBase64String($"{packed}")) is { ReplayHoleDataList.Count: > 0 } round ? round : null;
        }
        catch (Exception exception) when (exception is FormatException or InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>Adds the recorded player to the room.</summary>
    public void OnStartReplay()
    {
        if (WatchedRound is { } round) Room.AddPlayer(new NetReplayPlayer(round));
    }

    static ReplayRoundData BeginRound(uint stage) => new()
    {
        PlayerId = Login.playerID,
        NickName = Room.m_tMyPlayer.DisplayName,
        Grade = Room.m_tMyPlayer.grade,
        MatchLadderPoint = Room.m_tMyPlayer.matchLadderPoint,
        StageId = stage,
    };
}

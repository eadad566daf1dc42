using System.Text.Json.Nodes;
using Q4.GAME;

namespace Plumefrolic;

/// <content>Keeps the player's own round, hole after hole, so that it can be watched.</content>
public sealed partial class ReplayDataManager
{
    /// <summary>The round in play, and the file that keeps it.</summary>
    (string File, ReplayRoundData Round)? recording;

    /// <summary>The round that is being watched, or was last.</summary>
    public ReplayRoundData? Watched { get; set; }

    /// <summary>
    /// Only rounds that are played to the cup: the strokes of others, and holes that were given, aren't there to be seen.
    /// </summary>
    static bool IsWorthWatching => !Room.IsVersusRule && !Room.IsReplayMode && Room.PlaysWholeHoles;

    /// <summary>A player who has lost his line may practise before he goes on with his round, which needs its first holes then.</summary>
    static bool IsPlaceTaken => !SingleRoundingSave.KeepsRound && SingleRoundingSave.IsRoundWaiting;

    /// <summary>
    /// A round that goes on after a break is in the file. Somebody else may have played here meanwhile, or the player on another server.
    /// </summary>
    ReplayRoundData? OwnRecording
    {
        get
        {
            if (recording?.File != OwnFile) recording = LoadFromFile() is { } kept ? (OwnFile, kept) : null;
            return recording?.Round;
        }
    }

    public void KeepHole(Hole hole, Record holeRecord)
    {
        if (!IsWorthWatching || IsPlaceTaken) return;
        uint stage = CTerrain.Instance.mCurStage.mID;
        int before = holeRecord.mHole - 1;
        ReplayRoundData round = before > 0 && OwnRecording is { } begun && begun.StageId == stage
            && begun.ReplayHoleDataList.Count == before
            ? begun : BeginRound(stage);
        recording = (OwnFile, round);
        ReplayHoleData played = MakeHole(hole, holeRecord, Room.m_GameRuleType);
        played.ShotTimelineList.RemoveAll(static shot => !shot.IsStruck);
        round.AddReplayHoleData(played);
        round.HolePlayOrderList.Add(hole.mID);
        round.TagPlayCharCount = 1;
        SaveToFile(round);
    }

    /// <summary>
    /// The round is the player's best of a tour or an invitational: others may watch it, and play against it. It may have been played out
    /// before the program ended. If it isn't there whole, an empty one takes the place of the last best, whose score stands nowhere any
    /// more.
    /// </summary>
    public void ShareRound()
    {
        CStage stage = CTerrain.Instance.mCurStage;
        bool isWhole = OwnRecording is { } kept && kept.StageId == stage.mID && kept.ReplayHoleDataList.Count == stage.HoleCount;
        ReplayRoundData round = isWhole ? OwnRecording! : BeginRound(stage.mID);
        if (!isWhole) round.DeckInfo.DeckInfoList.AddRange(Room.m_tMyPlayer.GetPlayDeckInfo());
        string deck = Convert.ToBase64String(DataSerializer.Serialize(round.DeckInfo));
        if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR)
            Web.GAME_REQ_SAVE_REPLAY_DATA(Tour.CompetitionInfo.tourUniqueId, deck, Pack(round));
        else
            Web.GAME_REQ_OPEN_INVITATIONAL_SAVE_REPLAY_DATA(Invitational.PlayRoundIndex, (int)round.StageId, deck, Pack(round));
    }

    /// <summary>The round that somebody played in a tour; null if nobody has kept it, or it came damaged.</summary>
    public static void RequestRound(long userId, long tourUniqueId, Action<ReplayRoundData?> answered) =>
        Web.GAME_REQ_REPLAY_DATA(userId, tourUniqueId, answer => answered(ReadRound(answer)));

    /// <summary>What the web has kept of a round; null if that is nothing, or came damaged.</summary>
    public static ReplayRoundData? ReadRound(JsonNode? answer)
    {
        try
        {
            return answer is JsonObject { Count: > 0 } fields && fields["replayData"] is { } packed
                && Unpack(Convert.FromBase64String($"{packed}")) is { ReplayHoleDataList.Count: > 0 } round ? round : null;
        }
        catch (Exception fault) when (fault is FormatException or InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>The recorded player enters the room.</summary>
    public void OnStartReplay()
    {
        if (Watched is { } round) Room.AddPlayer(new NetReplayPlayer(round));
    }

    static ReplayRoundData BeginRound(uint stage) => new()
    {
        PlayerId = Login.playerID,
        NickName = Room.m_tMyPlayer.ShownName,
        Grade = Room.m_tMyPlayer.grade,
        MatchLadderPoint = Room.m_tMyPlayer.matchLadderPoint,
        StageId = stage,
    };
}

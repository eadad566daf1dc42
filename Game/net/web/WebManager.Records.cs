using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Players' statistics and rankings.</content>
public sealed partial class WebManager
{
    /// <summary>Answers name the fields of a record, and write some numbers as texts.</summary>
    static readonly JsonSerializerOptions RecordOptions =
        new() { IncludeFields = true, NumberHandling = JsonNumberHandling.AllowReadingFromString };

    static DelegateAnsPacket ReadRecord<T>(Action<T> onRecord) where T : class => answer =>
    {
        if (answer.Deserialize<T>(RecordOptions) is { } record) onRecord(record);
    };

    public void GAME_REQ_SHOTRECORD(long playerUID, string playerID, byte recordType, Action<SHOT_RECORD> callback) =>
        SendRequest(Path("SHOTRECORD", playerID, playerUID, recordType, ""), ReadRecord<SHOT_RECORD>(record =>
        {
            record.type = recordType;
            callback(record);
        }));

    public void GAME_REQ_GAMERECORD(long playerUID, string playerID, Action<GAME_RECORD> callback) =>
        SendRequest(Path("GAMERECORD", playerID, playerUID, ""), ReadRecord(callback));

    /// <param name="charType">ALL for the records of all golfers together.</param>
    public void GAME_REQ_COURSERECORD(long playerUID, string playerID, eCHAR_TYPE charType, Action<List<COURSE_RECORD>> callback) =>
        SendRequest(Path("COURSERECORD", playerID, playerUID, (int)charType, ""), ReadRecord(callback));

    public void GAME_REQ_CHAR_INFO_RECORD(long playerUID, string playerID, eCHAR_TYPE charType, DelegateAnsPacket ansCallback,
        DelegateErrPacket? errCallback = null) =>
        SendRequest(Path("charInfoRecord", playerID, playerUID, (int)charType), ansCallback, errCallback);

    public void GAME_REQ_GAME_MODE_RECORD(long playerUID, string playerID, Action<GameModeAchiveInfo> callback) =>
        SendRequest(Path("gameModeRecord", playerID, playerUID), ReadRecord(callback));

    /// <summary>The results of the players who were drawn into the same tour.</summary>
    public void GAME_REQ_TOUR_RANK(IEnumerable<long> tourUniqueIdGroup,
        DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest("tourInfo/", ansCallback, errCallback,
            new JsonObject { ["userId"] = Login.teamName, ["players"] = ToJsonArray(tourUniqueIdGroup) });

    public void GAME_REQ_MINIGAME_RANK(int periodKey, int rankCount,
        DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest(Path("miniGameRank", periodKey, rankCount), ansCallback, errCallback);

    static JsonArray ToJsonArray(IEnumerable<long> numbers) => [.. numbers.Select(number => (JsonNode)number)];
}

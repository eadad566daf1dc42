/*
 * Builds lookup tables between message ids, their names, their record classes and the answers to
 * requests, and creates empty records from them. The static constructor walks the id enumerations,
 * finds the record classes by reflection from the names, and then pairs requests with answers in a
 * second pass. Afterwards the methods just read the frozen tables. FrameWriter takes the id for a
 * frame's header from here, and MessageId.ToString its text. A new message thus needs an
 * enumeration member and a class named like the member with a leading s, or an entry in
 * OtherRecords.
 */
using System.Collections.Frozen;

namespace NetMessage;

/// <summary>
/// Maps message ids to records, and requests to answers. Both are derived from the names, because the numbers are unrelated.
/// </summary>
public static class MessageCatalog
{
    /// <summary>
    /// The members need unique names and numbers across all these enumerations, because they share
    /// the dictionaries below. Their underlying type has to be int, since the constructor unboxes
    /// them as such.
    /// </summary>
    static readonly Type[] IdEnums =
    [
        typeof(eSERVER_GAME_REQ), typeof(eSERVER_GAME_ANS), typeof(eSERVER_GAME_NOT), typeof(eSERVER_AUTH_REQ), typeof(eSERVER_AUTH_ANS),
        typeof(eSERVER_AUTH_NOT), typeof(eSERVER_CHAT_REQ), typeof(eSERVER_CHAT_ANS), typeof(eCLIENT_INTERFACE_NOT),
    ];

    /// <summary>
    /// The part of IdEnums that makes IsFromServer true. An enumeration listed here but not there
    /// would have no effect.
    /// </summary>
    static readonly Type[] ServerIdEnums =
        [typeof(eSERVER_GAME_ANS), typeof(eSERVER_GAME_NOT), typeof(eSERVER_AUTH_ANS), typeof(eSERVER_AUTH_NOT), typeof(eSERVER_CHAT_ANS)];

    /// <summary>Two answers whose ids have the words in another order than the names of their records.</summary>
    static readonly Dictionary<string, string> OtherRecords = new()
    {
        ["GAME_ANS_CAMPUS_PLACE_OPEN"] = nameof(sGAME_ANS_CAMPUS_OPEN_PLACE),
        ["GAME_ANS_CAMPUS_ACTIVITY_OPEN"] = nameof(sGAME_ANS_CAMPUS_OPEN_ACTIVITY),
    };

    /// <summary>Requests whose answers have other names.</summary>
    static readonly Dictionary<string, string> OtherAnswers = new()
    {
        ["GAME_REQ_CAMPUS_OPEN_PLACE"] = "GAME_ANS_CAMPUS_PLACE_OPEN",
        ["GAME_REQ_CAMPUS_OPEN_ACTIVITY"] = "GAME_ANS_CAMPUS_ACTIVITY_OPEN",
        ["GAME_REQ_SINGLE_GAME_START_EVENT"] = "GAME_ANS_SINGLE_GAME_START",
        ["GAME_REQ_SINGLE_GAME_START_TRI"] = "GAME_ANS_SINGLE_GAME_START",
        ["GAME_REQ_SINGLE_GAME_START_LEARNING"] = "GAME_ANS_SINGLE_GAME_START",
        ["GAME_REQ_SINGLE_GAME_RESULT_EVENT"] = "GAME_ANS_SINGLE_GAME_RESULT",
        ["GAME_REQ_SINGLE_GAME_RESULT_TRI"] = "GAME_ANS_SINGLE_GAME_RESULT",
        ["GAME_REQ_ROOM_CREATE_FRIENDLY_MATCH"] = "GAME_ANS_ROOM_CREATE",
        ["GAME_REQ_ROOM_CREATE_CLUB_WAR_MATCH"] = "GAME_ANS_ROOM_CREATE",
        ["GAME_REQ_CHEAT_ROOM_CREATE_CLUB_WAR_MATCH"] = "GAME_ANS_ROOM_CREATE",
        ["GAME_REQ_ROOM_CREATE_FRIENDLY"] = "GAME_ANS_ROOM_CREATE",
        ["GAME_REQ_MATCHING_MATCH_MODE"] = "GAME_ANS_ROOM_CREATE",
        ["GAME_REQ_ROOM_JOIN_CLUB_WAR"] = "GAME_ANS_ROOM_JOIN",
        ["GAME_REQ_GAME_SHOT_TAG"] = "GAME_ANS_SHOT_TAG",
    };

    /// <summary>
    /// Includes ids that have no record class, so they can still be shown by name.
    /// </summary>
    static readonly FrozenDictionary<MessageId, string> Names;
    static readonly FrozenDictionary<MessageId, Type> Records;
    /// <summary>
    /// The inverse of Records, which works because a class belongs to a single id.
    /// </summary>
    static readonly FrozenDictionary<Type, MessageId> Ids;
    /// <summary>
    /// Several requests can lead to the same answer, as the entries for GAME_ANS_ROOM_CREATE show.
    /// </summary>
    static readonly FrozenDictionary<MessageId, MessageId> Answers;
    static readonly FrozenSet<MessageId> ServerIds;

    /// <summary>
    /// An exception in here, for example from two names with the same number, surfaces as a
    /// TypeInitializationException and leaves the whole class unusable.
    /// </summary>
    static MessageCatalog()
    {
        var ids = new Dictionary<string, MessageId>();
        var records = new Dictionary<MessageId, Type>();
        var fromServers = new HashSet<MessageId>();
        foreach (Type kind in IdEnums)
        {
            // Assembly.GetType needs the full name, and the records of the socket layer's own
            // notices are in another namespace.
            string space = kind == typeof(eCLIENT_INTERFACE_NOT) ? nameof(Interface) : nameof(NetMessage);
            foreach (object member in Enum.GetValues(kind))
            {
                string name = member.ToString()!;
                // The boxed member can be unboxed as int but not directly as short, hence the two
                // casts.
                var id = new MessageId((short)(int)member);
                ids[name] = id;
                // AUTH_ANS_CHANNEL becomes sAUTH_ANS_CHANNEL, but GAME_ANS_CAMPUS_PLACE_OPEN
                // becomes sGAME_ANS_CAMPUS_OPEN_PLACE.
                string record = OtherRecords.GetValueOrDefault(name, "s" + name);
                // An id without a class keeps its name, but gets no record and isn't counted as a
                // server's message.
                if (typeof(MessageCatalog).Assembly.GetType($"{space}.{record}") is not { } type) continue;
                records[id] = type;
                if (ServerIdEnums.Contains(kind)) fromServers.Add(id);
            }
        }
        Names = ids.ToFrozenDictionary(pair => pair.Value, pair => pair.Key);
        Records = records.ToFrozenDictionary();
        Ids = records.ToFrozenDictionary(pair => pair.Value, pair => pair.Key);

        // Needs the complete list of ids, because the enumerations of requests are read before
        // those of their answers.
        var answers = new Dictionary<MessageId, MessageId>();
        foreach ((string name, MessageId request) in ids)
        {
            string answer = OtherAnswers.GetValueOrDefault(name, name.Replace("_REQ_", "_ANS_"));
            // Without the check for _REQ_, a name that Replace leaves unchanged would become its
            // own answer. The check for a record lets CreateAnswerTo rely on Create not returning
            // null.
            if (name.Contains("_REQ_") && ids.TryGetValue(answer, out MessageId id) && records.ContainsKey(id)) answers[request] = id;
        }
        Answers = answers.ToFrozenDictionary();
        ServerIds = fromServers.ToFrozenSet();
    }

    public static IEnumerable<Type> AllRecords => Records.Values;

    public static string? GetName(MessageId id) => Names.GetValueOrDefault(id);

    public static MessageId GetId(Type record) => Ids[record];

    /// <summary>
    /// Uses the runtime type, so callers can pass any record as its base class. A class without an
    /// id causes a KeyNotFoundException.
    /// </summary>
    public static MessageId GetId(AsyncSocketClass record) => Ids[record.GetType()];

    /// <summary>Whether the message is sent by a server. All others are requests, or notices that the game sends to itself.</summary>
    public static bool IsFromServer(MessageId id) => ServerIds.Contains(id);

    public static Type? GetRecord(MessageId id) => Records.GetValueOrDefault(id);

    /// <summary>Creates an empty record for a message; null if the id has none.</summary>
    public static AsyncSocketClass? Create(MessageId id) =>
        GetRecord(id) is { } record ? (AsyncSocketClass)Activator.CreateInstance(record)! : null;

    /// <summary>Creates an empty successful answer to a request; null if the request has none.</summary>
    public static Answer? CreateAnswerTo(MessageId request)
    {
        if (AnswerTo(request) is not { } id) return null;
        // The cast requires that the class found for an answer's id derives from Answer.
        var answer = (Answer)Create(id)!;
        answer.ack = (byte)eACK_CODE.ACK_OK;
        return answer;
    }

    public static MessageId? AnswerTo(MessageId request) => Answers.TryGetValue(request, out MessageId answer) ? answer : null;
}

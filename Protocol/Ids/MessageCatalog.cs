using System.Collections.Frozen;
using Interface;

namespace NetMessage;

/// <summary>
/// Which record belongs to which message id, and which answer to which request. Both follow from the names; their numbers say nothing
/// about each other.
/// </summary>
public static class MessageCatalog
{
    static readonly Type[] IdEnums =
    [
        typeof(eSERVER_GAME_REQ), typeof(eSERVER_GAME_ANS), typeof(eSERVER_GAME_NOT), typeof(eSERVER_AUTH_REQ), typeof(eSERVER_AUTH_ANS),
        typeof(eSERVER_AUTH_NOT), typeof(eSERVER_CHAT_REQ), typeof(eSERVER_CHAT_ANS), typeof(eCLIENT_INTERFACE_NOT),
    ];

    /// <summary>Two answers whose ids put the words in another order than their records.</summary>
    static readonly Dictionary<string, string> OtherNames = new()
    {
        ["GAME_ANS_CAMPUS_PLACE_OPEN"] = "GAME_ANS_CAMPUS_OPEN_PLACE",
        ["GAME_ANS_CAMPUS_ACTIVITY_OPEN"] = "GAME_ANS_CAMPUS_OPEN_ACTIVITY",
    };

    /// <summary>Requests without an answer of their own name.</summary>
    static readonly Dictionary<string, string> OtherAnswers = new()
    {
        ["GAME_REQ_SINGLE_GAME_START_EVENT"] = "GAME_ANS_SINGLE_GAME_START",
        ["GAME_REQ_SINGLE_GAME_START_TRI"] = "GAME_ANS_SINGLE_GAME_START",
        ["GAME_REQ_SINGLE_GAME_START_LEARNING"] = "GAME_ANS_SINGLE_GAME_START",
        ["GAME_REQ_SINGLE_GAME_RESULT_EVENT"] = "GAME_ANS_SINGLE_GAME_RESULT",
        ["GAME_REQ_SINGLE_GAME_RESULT_TRI"] = "GAME_ANS_SINGLE_GAME_RESULT",
        ["GAME_REQ_ROOM_CREATE_FRIENDLY_MATCH"] = "GAME_ANS_ROOM_CREATE",
        ["GAME_REQ_ROOM_CREATE_CLUB_WAR_MATCH"] = "GAME_ANS_ROOM_CREATE",
        ["GAME_REQ_ROOM_CREATE_FRIENDLY"] = "GAME_ANS_ROOM_CREATE",
        ["GAME_REQ_ROOM_JOIN_CLUB_WAR"] = "GAME_ANS_ROOM_JOIN",
        ["GAME_REQ_GAME_SHOT_TAG"] = "GAME_ANS_SHOT_TAG",
    };

    static readonly FrozenDictionary<short, Type> Records;
    static readonly FrozenDictionary<Type, short> Ids;
    static readonly FrozenDictionary<short, short> Answers;

    static MessageCatalog()
    {
        var records = new Dictionary<short, Type>();
        var names = new Dictionary<string, short>();
        foreach (Type kind in IdEnums)
        {
            string space = kind == typeof(eCLIENT_INTERFACE_NOT) ? nameof(Interface) : nameof(NetMessage);
            foreach (object member in Enum.GetValues(kind))
            {
                string name = OtherNames.GetValueOrDefault(member.ToString()!, member.ToString()!);
                if (typeof(MessageCatalog).Assembly.GetType($"{space}.s{name}") is not { } record) continue;
                short id = (short)(int)member;
                records[id] = record;
                names[name] = id;
            }
        }
        Records = records.ToFrozenDictionary();
        Ids = records.ToFrozenDictionary(pair => pair.Value, pair => pair.Key);
        Answers = names.Where(pair => pair.Key.Contains("_REQ_"))
            .Select(pair => (pair.Value, Answer: OtherAnswers.GetValueOrDefault(pair.Key, pair.Key.Replace("_REQ_", "_ANS_"))))
            .Where(pair => names.ContainsKey(pair.Answer))
            .ToFrozenDictionary(pair => pair.Value, pair => names[pair.Answer]);
    }

    public static IEnumerable<Type> AllRecords => Records.Values;

    public static short IdOf(Type record) => Ids[record];

    public static short IdOf(AsyncSocketClass record) => Ids[record.GetType()];

    public static Type? RecordOf(short id) => Records.GetValueOrDefault(id);

    /// <summary>A new record of the message, or null for an id that has none.</summary>
    public static AsyncSocketClass? Make(short id) =>
        RecordOf(id) is { } record ? (AsyncSocketClass)Activator.CreateInstance(record)! : null;

    /// <summary>The id that answers a request, or 0 if nothing does.</summary>
    public static short AnswerTo(short request) => Answers.GetValueOrDefault(request);
}

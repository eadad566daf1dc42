using System.Collections.Frozen;

namespace Plumefrolic;

/// <summary>
/// What messages are about that never pass each other. News that is older than an awaited answer would undo what that has just said, or
/// count again what it has counted. Not all messages are so: a player who has said farewell to a room would be led into the round that has
/// just begun there.
/// </summary>
static class MessageTopics
{
    const string Friends = "FRIEND", Watching = "OBSERVER";

    /// <summary>
    /// As the messages' names have them. Of missions, only answers are among them: what is done is told of in its own turn.
    /// </summary>
    static readonly string[] Others =
    [
        "_MATCH_", "BIRDIE_PASS", "DICE_MISSION", "BINGO", "COSTUME_BOOK", "_MAIL", "ANS_MISSION", "ANS_EVENT_MISSION",
        "ANS_EVENT_DAILY_MISSION",
        "ANS_SEASON_MISSION", "ANS_USER_CRITERION", "DAILY_LOGIN", "CONTINUE_LOGIN",
    ];

    static readonly FrozenDictionary<MessageId, string> Topics = Enum.GetValues<eSERVER_GAME_ANS>().Select(static id => (MessageId)id)
        .Concat(Enum.GetValues<eSERVER_GAME_NOT>().Select(static id => (MessageId)id)).Distinct()
        .Select(static id =>
            (Id: id, Topic: IsAboutFriends(id) ? Friends : IsAboutWatching(id) ? Watching : Array.Find(Others, $"{id}".Contains)))
        .Where(static entry => entry.Topic is not null).ToFrozenDictionary(static entry => entry.Id, static entry => entry.Topic!);

    static bool IsAboutFriends(MessageId id) =>
        (eSERVER_GAME_ANS)id.Value is (>= eSERVER_GAME_ANS.GAME_ANS_COMMUNITY_INFO and <= eSERVER_GAME_ANS.GAME_ANS_FRIEND_SEARCH)
            or (>= eSERVER_GAME_ANS.GAME_ANS_FRIEND_GIFT and <= eSERVER_GAME_ANS.GAME_ANS_FRIEND_ONESIDE_DELETE)
        || (eSERVER_GAME_NOT)id.Value is >= eSERVER_GAME_NOT.GAME_NOT_FRIEND_UPDATE and <= eSERVER_GAME_NOT.GAME_NOT_BLUETOOTH_ADD;

    /// <summary>Watchers see the round under the rules that were told just before.</summary>
    static bool IsAboutWatching(MessageId id) =>
        (eSERVER_GAME_ANS)id.Value is eSERVER_GAME_ANS.GAME_ANS_ROOM_SPECIAL_INFO or eSERVER_GAME_ANS.GAME_ANS_JOIN_ROOM_OBSERVER;

    /// <returns>Null for what may be heard in any order.</returns>
    public static string? Of(MessageId id) => Topics.GetValueOrDefault(id);
}

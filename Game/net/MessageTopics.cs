using System.Collections.Frozen;

namespace Plumefrolic;

/// <summary>
/// The topics of messages that must stay in order. If an awaited answer were handled before older news, the news would undo the answer's
/// changes or count them twice. Messages about rooms have no topic: a player who has just left a room would otherwise be taken into its
/// round.
/// </summary>
static class MessageTopics
{
    const string FriendsTopic = "FRIEND", WatchingTopic = "OBSERVER";

    /// <summary>
    /// Parts of message names. Progress made by the login must be handled before the lists of missions, which already include it:
    /// otherwise nothing would seem to be newly completed.
    /// </summary>
    static readonly string[] OtherTopics =
    [
        "_MATCH_", "BIRDIE_PASS", "DICE_MISSION", "BINGO", "COSTUME_BOOK", "_MAIL", "USER_CRITERION", "_MISSION", "DAILY_LOGIN",
        "CONTINUE_LOGIN",
    ];

    static readonly FrozenDictionary<MessageId, string> Topics = Enum.GetValues<eSERVER_GAME_ANS>().Select(static id => (MessageId)id)
        .Concat(Enum.GetValues<eSERVER_GAME_NOT>().Select(static id => (MessageId)id)).Distinct()
        .Select(static id =>
            (Id: id, Topic: IsAboutFriends(id) ? FriendsTopic : IsAboutWatching(id) ? WatchingTopic
                : Array.Find(OtherTopics, $"{id}".Contains)))
        .Where(static entry => entry.Topic is not null).ToFrozenDictionary(static entry => entry.Id, static entry => entry.Topic!);

    static bool IsAboutFriends(MessageId id) =>
        (eSERVER_GAME_ANS)id.Value is (>= eSERVER_GAME_ANS.GAME_ANS_COMMUNITY_INFO and <= eSERVER_GAME_ANS.GAME_ANS_FRIEND_SEARCH)
            or (>= eSERVER_GAME_ANS.GAME_ANS_FRIEND_GIFT and <= eSERVER_GAME_ANS.GAME_ANS_FRIEND_ONESIDE_DELETE)
        || (eSERVER_GAME_NOT)id.Value is >= eSERVER_GAME_NOT.GAME_NOT_FRIEND_UPDATE and <= eSERVER_GAME_NOT.GAME_NOT_BLUETOOTH_ADD;

    /// <summary>Watchers need the round's rules, which are sent just before.</summary>
    static bool IsAboutWatching(MessageId id) =>
        (eSERVER_GAME_ANS)id.Value is eSERVER_GAME_ANS.GAME_ANS_ROOM_SPECIAL_INFO or eSERVER_GAME_ANS.GAME_ANS_JOIN_ROOM_OBSERVER;

    /// <returns>Null if the message can be handled in any order.</returns>
    public static string? Of(MessageId id) => Topics.GetValueOrDefault(id);
}

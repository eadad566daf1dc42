namespace Plumefrolic;

/// <summary>A friend's leading golfer, who may come along in the single league.</summary>
public sealed class FriendCharacter(long friend, PLAY_DECK_INFO deck, FriendCharacterProfile profile)
{
    const int LeastMinutes = 55, MostMinutes = 59;

    public long friendVexaID => friend;

    public DateTime lastSelectedDataTime { get; set; } = ServerClock.GetCurrentTime();

    public PLAY_DECK_INFO characterDeckInfo => deck;

    public FriendCharacterProfile friendCharacterProfiles => profile;

    public PLAY_DECK_INFO GetLeaderCharacterInfo() => deck;

    public FriendCharacterProfile GetLeaderCharacterInfoProfile() => profile;

    /// <summary>Nearly an hour ago: the golfer will soon be free again.</summary>
    public void SetLastSelectedTime()
    {
        DateTime now = ServerClock.GetCurrentTime();
        lastSelectedDataTime = now.AddMinutes(-new Random(now.Second).Next(LeastMinutes, MostMinutes + 1));
    }
}

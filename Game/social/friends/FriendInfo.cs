namespace Plumefrolic;

/// <summary>A player in the list of friends.</summary>
public sealed class FriendInfo : FRIEND_INFO
{
    /// <summary>
    /// The tolerance when comparing times: the server sends whole seconds, and messages take time, so the game's clock is slightly slow.
    /// </summary>
    static readonly TimeSpan ClockTolerance = TimeSpan.FromSeconds(5);

    /// <summary>Stands for nobody.</summary>
    public static readonly FriendInfo NULL = new();

    /// <summary>The current grade in ranked matches, which is sent after the list.</summary>
    public eMATCH_GRADE matchGrade;

    /// <summary>The highest grade that the friend has ever had.</summary>
    public eMATCH_GRADE bestGrade;

    public int ladderPoint;

    /// <summary>When the player last borrowed the friend's golfer.</summary>
    public DateTime SelectedTime { get; private set; }

    public static FriendInfo FromServer(FRIEND_INFO friendRecord) => new()
    {
        teamName = friendRecord.teamName, friendVexaKey = friendRecord.friendVexaKey, isBluetooth = friendRecord.isBluetooth,
        logOnStatus = friendRecord.logOnStatus,
        lastConnectTime = friendRecord.lastConnectTime, leaderCharIndex = friendRecord.leaderCharIndex,
        playUseTime = friendRecord.playUseTime,
        giftDate = friendRecord.giftDate, SelectedTime = TimeManager.SetTime(friendRecord.playUseTime),
    };

    /// <summary>
    /// Keeps the known grades until new ones arrive. Also keeps the time when the golfer was last borrowed, because the server doesn't know
    /// about every such round.
    /// </summary>
    public void CopyLocalStateFrom(FriendInfo previousInfo)
    {
        (matchGrade, bestGrade, ladderPoint) = (previousInfo.matchGrade, previousInfo.bestGrade, previousInfo.ladderPoint);
        if (previousInfo.SelectedTime > SelectedTime) SelectedTime = previousInfo.SelectedTime;
    }

    public void ResetSelectedTime() => SelectedTime = ServerClock.GetCurrentTime();

    /// <summary>Whether today's gift has been sent. There is one per day, by the server's calendar.</summary>
    public bool CheckSendedGiftTime()
    {
        DateTime sentTime = TimeManager.SetTime(giftDate), now = ServerClock.GetCurrentTime();
        return sentTime != DateTime.MinValue && now >= sentTime - ClockTolerance && now < sentTime.Date.AddDays(1);
    }
}

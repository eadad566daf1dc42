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

    public static FriendInfo Of(FRIEND_INFO told) => new()
    {
        teamName = told.teamName, friendVexaKey = told.friendVexaKey, isBluetooth = told.isBluetooth, logOnStatus = told.logOnStatus,
        lastConnectTime = told.lastConnectTime, leaderCharIndex = told.leaderCharIndex, playUseTime = told.playUseTime,
        giftDate = told.giftDate, SelectedTime = TimeManager.SetTime(told.playUseTime),
    };

    /// <summary>
    /// Keeps the known grades until new ones arrive. Also keeps the time when the golfer was last borrowed, because the server doesn't know
    /// about every such round.
    /// </summary>
    public void KeepKnownState(FriendInfo known)
    {
        (matchGrade, bestGrade, ladderPoint) = (known.matchGrade, known.bestGrade, known.ladderPoint);
        if (known.SelectedTime > SelectedTime) SelectedTime = known.SelectedTime;
    }

    public void ResetSelectedTime() => SelectedTime = ServerClock.GetCurrentTime();

    /// <summary>Whether today's gift has been sent. There is one per day, by the server's calendar.</summary>
    public bool CheckSendedGiftTime()
    {
        DateTime sent = TimeManager.SetTime(giftDate), now = ServerClock.GetCurrentTime();
        return sent != DateTime.MinValue && now >= sent - ClockTolerance && now < sent.Date.AddDays(1);
    }
}

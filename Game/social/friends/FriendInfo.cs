namespace Plumefrolic;

/// <summary>Somebody in the player's list of friends.</summary>
public sealed class FriendInfo : FRIEND_INFO
{
    /// <summary>The server tells whole seconds, and the way takes time: the game's clock is a little slow.</summary>
    static readonly TimeSpan Slowness = TimeSpan.FromSeconds(5);

    /// <summary>Stands for nobody.</summary>
    public static readonly FriendInfo NULL = new();

    /// <summary>How the friend does in ranked matches; told after the list.</summary>
    public eMATCH_GRADE matchGrade;

    /// <summary>The highest one that the friend has ever had.</summary>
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
    /// A friend who comes or goes keeps the grade until the answer about all grades has come. Nor has the golfer rested: the server doesn't
    /// know of every round that it came along on.
    /// </summary>
    public void StayAs(FriendInfo known)
    {
        (matchGrade, bestGrade, ladderPoint) = (known.matchGrade, known.bestGrade, known.ladderPoint);
        if (known.SelectedTime > SelectedTime) SelectedTime = known.SelectedTime;
    }

    public void ResetSelectedTime() => SelectedTime = ServerClock.GetCurrentTime();

    /// <summary>Whether today's gift is on its way: one a day, by the server's calendar.</summary>
    public bool CheckSendedGiftTime()
    {
        DateTime sent = TimeManager.SetTime(giftDate), now = ServerClock.GetCurrentTime();
        return sent != DateTime.MinValue && now >= sent - Slowness && now < sent.Date.AddDays(1);
    }
}

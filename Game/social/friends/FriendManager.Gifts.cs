namespace Plumefrolic;

/// <content>A gift a day for each friend.</content>
public sealed partial class FriendManager
{
    /// <summary>When the running day of gifts began.</summary>
    public DateTime LoginTimeCheck { get; set; }

    /// <summary>Gifts that were sent today.</summary>
    public byte SendedGift { get; set; }

    /// <returns>Whether a new day has begun since somebody last asked.</returns>
    public bool CheckTimeSendGift()
    {
        DateTime tomorrow = LoginTimeCheck.Date.AddDays(1);
        if (tomorrow >= ServerClock.GetCurrentTime()) return false;
        (LoginTimeCheck, SendedGift) = (tomorrow, 0);
        return true;
    }

    /// <summary>Who plays on past midnight sees from afar that there are new gifts to send.</summary>
    public void KeepFresh()
    {
        if (CheckTimeSendGift()) CheckFriendNotification();
    }

    public bool IsSendFull() => SendedGift >= FriendMax;

    public int GetAbleSendGiftCount() => mDicGameFriend.Values.Count(static friend => !friend.CheckSendedGiftTime());

    public bool HasAbleSendGift() => GetAbleSendGiftCount() > 0;

    /// <summary>Whether the player can still give something today.</summary>
    public bool AwaitGifts => !IsSendFull() && HasAbleSendGift();

    public void SetFriendGiftInfo(IEnumerable<long> vexaKeys, DBTIMESTAMP giftSendTime)
    {
        foreach (long key in vexaKeys)
            if (mDicGameFriend.TryGetValue(key, out FriendInfo? friend)) friend.giftDate = giftSendTime;
        Changes.Mark();
        CheckFriendNotification();
    }

    /// <summary>For testers: nothing has been sent today.</summary>
    public void InitFriendGiftInfo(IEnumerable<long> vexaKeys, DBTIMESTAMP initTime)
    {
        SendedGift = 0;
        SetFriendGiftInfo(vexaKeys, initTime);
    }
}

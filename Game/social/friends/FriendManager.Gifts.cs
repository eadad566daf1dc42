namespace Plumefrolic;

/// <content>A gift a day for each friend.</content>
public sealed partial class FriendManager
{
    /// <summary>When the current day of gifts began.</summary>
    public DateTime LoginTimeCheck { get; set; }

    /// <summary>The number of gifts that were sent today.</summary>
    public byte SendedGift { get; set; }

    /// <returns>Whether a new day has begun since the last call.</returns>
    public bool CheckTimeSendGift()
    {
        DateTime tomorrow = LoginTimeCheck.Date.AddDays(1);
        if (tomorrow >= ServerClock.GetCurrentTime()) return false;
        (LoginTimeCheck, SendedGift) = (tomorrow, 0);
        return true;
    }

    /// <summary>Updates the badge for new gifts when the player plays past midnight.</summary>
    public void RefreshGiftBadge()
    {
        if (CheckTimeSendGift()) CheckFriendNotification();
    }

    public bool IsSendFull() => SendedGift >= FriendMax;

    public int GetAbleSendGiftCount() => mDicGameFriend.Values.Count(static friend => !friend.CheckSendedGiftTime());

    public bool HasAbleSendGift() => GetAbleSendGiftCount() > 0;

    /// <summary>Whether the player can still give something today.</summary>
    public bool CanSendGifts => !IsSendFull() && HasAbleSendGift();

    public void SetFriendGiftInfo(IEnumerable<long> vexaKeys, DBTIMESTAMP giftSendTime)
    {
        foreach (long key in vexaKeys)
            if (mDicGameFriend.TryGetValue(key, out FriendInfo? friend)) friend.giftDate = giftSendTime;
        Changes.Mark();
        CheckFriendNotification();
    }

    /// <summary>Resets today's gifts for testers.</summary>
    public void InitFriendGiftInfo(IEnumerable<long> vexaKeys, DBTIMESTAMP initTime)
    {
        SendedGift = 0;
        SetFriendGiftInfo(vexaKeys, initTime);
    }
}

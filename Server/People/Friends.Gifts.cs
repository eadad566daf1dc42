using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <content>The daily gift for each friend, which is sent by mail.</content>
sealed partial class Friends
{
    static readonly int PointsPerGift = RuleRow.Int("friendshipPointSend");

    int CountGiftsToday(List<FriendRow> rows) => rows.Count(IsOfToday);

    bool IsOfToday(FriendRow row) => row.LastGift >= clock.Now.Date && row.LastGift <= clock.LatestValidDate;

    /// <summary>The answer also contains friends who have already received a gift, because the game may not know this.</summary>
    public async Task SendGifts(Player player, sGAME_REQ_FRIEND_GIFT request, sGAME_ANS_FRIEND_GIFT answer)
    {
        long key = player.Account.Key;
        int max = player.Account.Get<FriendSlots>().Most;
        DateTime now = clock.Now;
        List<long> newGifts = [];
        await store.Write(database =>
        {
            List<FriendRow> rows = FriendRows.Of(database, key);
            int giftsToday = CountGiftsToday(rows);
            foreach (long friend in request.giftFriendVexaKeys.Distinct())
            {
                FriendRow row = rows.Find(row => row.Other == friend);
                bool hasGiftToday = IsOfToday(row);
                if (row.List != FRIEND || !hasGiftToday && giftsToday >= max) continue;
                answer.giftFriendVexaKeys.Add(friend);
                if (hasGiftToday) continue;
                FriendRows.AddGift(database, key, friend, now);
                if (HouseKey.IsHouse(friend)) FriendRows.AddGift(database, friend, key, now);
                newGifts.Add(friend);
                giftsToday++;
            }
            bool areFriends = rows.Exists(row => row.List == FRIEND && request.giftFriendVexaKeys.Contains(row.Other));
            Require(answer.giftFriendVexaKeys.Count > 0 || request.giftFriendVexaKeys.Count == 0,
                areFriends ? eNETWORK_ERROR_MSG.NERR_NOT_FRIEND_GIFT_TODAY : eNETWORK_ERROR_MSG.NERR_NOT_EXIST_FRIEND);
            answer.giftCount = (byte)giftsToday;
        });
        answer.giftSendDate = now.DBTIMESTAMP();
        player.Afterwards(() =>
        {
            foreach (long friend in newGifts.Where(static friend => !HouseKey.IsHouse(friend))) DeliverGifts(friend);
            if (newGifts.Exists(HouseKey.IsHouse)) AcceptRequestsSoon(key);
            SendHouseMessage(newGifts, key, Occasion.GIFT);
        });
    }

    void DeliverGifts(long player) => _ = accounts.Visit(player, recipient =>
    {
        using var database = store.Open();
        MailGifts(recipient, database, FriendRows.Of(database, player));
    });

    /// <summary>Sends a mail for each friend's gifts, and marks them as received in the same transaction.</summary>
    void MailGifts(Player player, SqliteConnection database, List<FriendRow> rows)
    {
        List<FriendRow> senders = rows.FindAll(static row => row.UndeliveredGifts > 0);
        if (senders.Count == 0) return;
        foreach (FriendRow sender in senders)
            mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_FRIEND_GIFT_REWARD,
                new Payment(eITEM_TYPE.FRIENDSHIP_POINT, PointsPerGift * sender.UndeliveredGifts),
                directory.Describe(database, sender.Other)?.teamName.Text() ?? "");
        player.Account.AlsoWrite(database => senders.ForEach(row => FriendRows.MarkGiftsDelivered(database, player.Account.Key, row)));
    }
}

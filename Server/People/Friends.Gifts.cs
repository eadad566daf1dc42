using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <content>The daily gift for each friend, which is sent by mail.</content>
sealed partial class Friends
{
    static readonly int PointsPerGift = Rule.Int("friendshipPointSend");

    int GiftsOfToday(List<FriendRow> rows) => rows.Count(IsOfToday);

    bool IsOfToday(FriendRow row) => row.Gift >= clock.Now.Date && row.Gift <= clock.LatestValidDate;

    /// <summary>The answer also contains friends who have already received a gift, because the game may not know this.</summary>
    public async Task Give(Player player, sGAME_REQ_FRIEND_GIFT request, sGAME_ANS_FRIEND_GIFT answer)
    {
        long key = player.Account.Key;
        int max = player.Account.The<FriendSlots>().Most;
        DateTime now = clock.Now;
        List<long> given = [];
        await store.Write(database =>
        {
            List<FriendRow> rows = FriendRows.Of(database, key);
            int today = GiftsOfToday(rows);
            foreach (long friend in request.giftFriendVexaKeys.Distinct())
            {
                FriendRow row = rows.Find(row => row.Other == friend);
                bool isDone = IsOfToday(row);
                if (row.List != FRIEND || !isDone && today >= max) continue;
                answer.giftFriendVexaKeys.Add(friend);
                if (isDone) continue;
                FriendRows.Give(database, key, friend, now);
                if (HouseKey.IsHouse(friend)) FriendRows.Give(database, friend, key, now);
                given.Add(friend);
                today++;
            }
            bool areFriends = rows.Exists(row => row.List == FRIEND && request.giftFriendVexaKeys.Contains(row.Other));
            Require(answer.giftFriendVexaKeys.Count > 0 || request.giftFriendVexaKeys.Count == 0,
                areFriends ? eNETWORK_ERROR_MSG.NERR_NOT_FRIEND_GIFT_TODAY : eNETWORK_ERROR_MSG.NERR_NOT_EXIST_FRIEND);
            answer.giftCount = (byte)today;
        });
        answer.giftSendDate = now.DBTIMESTAMP();
        player.Afterwards(() =>
        {
            foreach (long friend in given.Where(static friend => !HouseKey.IsHouse(friend))) DeliverPresents(friend);
            if (given.Exists(HouseKey.IsHouse)) AnswerSoon(key);
            SaySomething(given, key, Occasion.GIFT);
        });
    }

    void DeliverPresents(long player) => _ = accounts.Visit(player, visited =>
    {
        using var database = store.Open();
        TakePresents(visited, database, FriendRows.Of(database, player));
    });

    /// <summary>Sends a mail for each friend's gifts, and marks them as received in the same transaction.</summary>
    void TakePresents(Player player, SqliteConnection database, List<FriendRow> rows)
    {
        List<FriendRow> senders = rows.FindAll(static row => row.Presents > 0);
        if (senders.Count == 0) return;
        foreach (FriendRow sender in senders)
            mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_FRIEND_GIFT_REWARD,
                new Payment(eITEM_TYPE.FRIENDSHIP_POINT, PointsPerGift * sender.Presents),
                book.Describe(database, sender.Other)?.teamName.Text() ?? "");
        player.Account.Also(database => senders.ForEach(row => FriendRows.Take(database, player.Account.Key, row)));
    }
}

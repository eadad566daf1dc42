using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Pilot;

/// <summary>Changes a player's account while the game is closed.</summary>
public static class AccountChanges
{
    /// <summary>Quits the game and changes the account, for example to give the player what takes weeks to earn.</summary>
    internal static void ChangeAccount(this GamePilot pilot, Action<Account> change)
    {
        long player = LoginData.Instance.playerID;
        pilot.Quit();
        using var database = new SqliteConnection($"Data Source={Path.Combine(pilot.DataFolder, "server", "players.db")}");
        database.Open();
        Account account = Store.Load(database, player);
        change(account);
        foreach (StoredRecord record in account.TakeChanges()) Store.Save(database, player, record);
    }

    /// <summary>Blocks the game until the server has opened the requested round. The game hasn't received the answer yet.</summary>
    public static void BlockUntilRoundIsOpen(this GamePilot pilot) =>
        pilot.BlockUntil("a round", static account => account.Get<OpenRound>().Key != "");

    /// <summary>Blocks the game until the server has paid the player's prize in a menu. The game hasn't received the answer yet.</summary>
    public static void BlockUntilPrizeIsPaid(this GamePilot pilot, eMENU_MODE menu) =>
        pilot.BlockUntil("the request for prizes", account => menu switch
    {
        eMENU_MODE.TOUR_MODE => account.Get<TOUR_INFO>().turn > 1,
        eMENU_MODE.TEAMMATCH_MAIN => account.Get<TeamStanding>().Info.lastSeasonId == 0,
        _ => account.Get<OPENINVITATIONAL_INFO>() is var invitational
            && invitational.lastRewardReceivedTime.ToDateTime() >= invitational.nextSeasonEndTime.ToDateTime(),
    });

    /// <summary>Blocks the game until the server has charged a purchase. The game hasn't received the answer yet.</summary>
    /// <param name="remainingMoney">The player's money after the purchase.</param>
    public static void BlockUntilPurchaseIsPaid(this GamePilot pilot, eITEM_TYPE money, long remainingMoney) =>
        pilot.BlockUntil("a purchase", account => account.Money(money) == remainingMoney);

    static void BlockUntil(this GamePilot pilot, string request, Predicate<Account> isDone)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(pilot.DataFolder, "server", "players.db")}");
        database.Open();
        for (double end = pilot.RealSeconds + 60; !isDone(Store.Load(database, LoginData.Instance.playerID)); Thread.Sleep(10))
            if (pilot.RealSeconds > end) throw new PilotException($"The server doesn't answer {request}.");
    }

    /// <summary>
    /// Quits the game, and gives the player results in the first tour, in this week's invitational and in this season of team matches.
    /// </summary>
    public static void GiveCompetitionResults(this GamePilot pilot) => pilot.ChangeAccount(static account =>
    {
        account.Change<TOUR_INFO>(static tour => (tour.tourScore, tour.charCnt, tour.charDeck[0]) = (-20, 1, (byte)eCHAR_TYPE.D01));
        account.Change<OPENINVITATIONAL_INFO>(static invitational =>
        {
            foreach (OPENINVITATIONAL_ROUND_INFO round in invitational.roundInfos) (round.score, round.playCount) = (-20, 1);
            invitational.charDeck[0] = (byte)eCHAR_TYPE.D01;
        });
        account.Change<TeamStanding>(static season => season.Played = 1);
    });

    /// <summary>Quits the game, and sets the player's points of ranked matches.</summary>
    public static void SetMatchPoints(this GamePilot pilot, ushort points) =>
        pilot.ChangeAccount(account => ProgressCheats.SetLadderPoints(account, points));

    /// <summary>Quits the game, and gives the player money and items.</summary>
    public static void GiveItems(this GamePilot pilot, params IEnumerable<(eITEM_TYPE Kind, int Count, int Item)> items) =>
        pilot.ChangeAccount(account =>
            Grant.Pay(account, items.Select(static item => new Payment(item.Kind, item.Count, item.Item))));

    /// <summary>Quits the game, and sends the player letters.</summary>
    public static void SendMail(this GamePilot pilot, params (eMAIL_CONTENT_ID Kind, eITEM_TYPE Present, int Count, int Item)[] letters) =>
        pilot.ChangeAccount(account =>
        {
            foreach ((eMAIL_CONTENT_ID kind, eITEM_TYPE present, int count, int item) in letters)
            {
                long id = account.NextId();
                account.All<MAIL_INFO>().Put(id, new MAIL_INFO
                {
                    mailUniqueId = id, contentId = (ushort)kind, attachType = (byte)present, attachId = item, attachCount = count,
                    sendDate = DateTime.UtcNow.DBTIMESTAMP(), validDate = DateTime.UtcNow.AddDays(30).DBTIMESTAMP(),
                });
            }
        });
}

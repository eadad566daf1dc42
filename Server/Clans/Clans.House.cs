using Microsoft.Data.Sqlite;
using static NetMessage.eCLUB_POSITION;

namespace Plumefrolic.Server;

/// <content>
/// The automatic behaviour of house clans, which accept applicants after a short delay, and of house players, who join new clans.
/// </content>
sealed partial class Clans
{
    /// <summary>
    /// House players visit clans with fewer members than this, and don't leave their own clan if it would become smaller.
    /// </summary>
    const int MinClanSize = 6;

    static readonly TimeSpan AcceptDelay = TimeSpan.FromSeconds(5), VisitDelay = TimeSpan.FromSeconds(8),
        IntroductionDelay = TimeSpan.FromSeconds(2);

    void AcceptSoon(long clan, long applicant)
    {
        if (HouseClans.Has(clan)) clock.After(AcceptDelay, () => AcceptNow(clan, applicant));
    }

    async Task AcceptNow(long clan, long applicant)
    {
        try
        {
            await store.Write(database => AcceptApplicant(database, clan, applicant));
            Welcome(clan, applicant);
        }
        catch (Exception exception) when (exception is Refusal or SqliteException)
        {
            // the player may have left, and can apply again
            Console.Error.WriteLine($"Player {applicant} can't join clan {clan} yet: {exception.Message}");
        }
    }

    /// <summary>Lets a house player visit a small clan, once for each time that a member comes online.</summary>
    void SendVisitorSoon(long clan)
    {
        if (!HouseClans.Has(clan)) clock.After(VisitDelay, () => SendVisitor(clan));
    }

    async Task SendVisitor(long clan)
    {
        long visitor = 0, homeClan = 0;
        bool isFree = false;
        await store.Write(database =>
        {
            if (ClanRows.Find(database, clan) is not { } hostClan) return;
            isFree = hostClan.IsFree;
            List<ClanRow> rows = ClanRows.Of(database, clan);
            if (rows.Count >= MinClanSize || rows.Exists(static row => !row.IsMember)) return;
            visitor = FindVisitor(database, hostClan);
            homeClan = ClanRows.GetMembership(database, visitor).Clan;
            if (visitor == 0) return;
            SaveWork(database, homeClan, visitor);
            ClanRows.Put(database, visitor, clan, isFree ? MEMBER : WAIT_MEMBER, clock.Now);
            if (!isFree) ClanRows.SetApplicationText(database, visitor, HouseTalk.ChooseLine(HousePlayers.Find(visitor)!, Occasion.KNOCK));
        });
        if (visitor == 0) return;
        TellMembers(homeClan, visitor, eCLUB_MEMBER_UPDATE.LEAVE);
        TellMembers(clan, visitor, eCLUB_MEMBER_UPDATE.JOIN);
        if (isFree) Introduce(clan, visitor, "");
    }

    /// <summary>Raised before a house player leaves a clan, so that the player's contribution can be saved.</summary>
    public event Action<SqliteConnection, long, ClanRow>? HouseMemberLeaving;

    /// <summary>Raised before a player leaves a clan, who may not have been paid for its work.</summary>
    public event Action<SqliteConnection, long, ClanRow>? PlayerLeaving;

    /// <summary>Raised before a change that affects the results of past wars, which must be calculated first.</summary>
    public event Action<SqliteConnection>? MemberLeaving;

    void SaveWork(SqliteConnection database, long clan, long member)
    {
        if (ClanRows.Of(database, clan).Find(row => row.Player == member) is not { IsMember: true } row) return;
        MemberLeaving?.Invoke(database);
        if (row.IsHouse) HouseMemberLeaving?.Invoke(database, clan, row);
        else PlayerLeaving?.Invoke(database, clan, row);
    }

    /// <summary>Notifies a house player's own clan of the return.</summary>
    void TellHomeClan(long player)
    {
        if (HouseKey.IsHouse(player)) TellMembers(GetClanOrApplication(player), player, eCLUB_MEMBER_UPDATE.JOIN);
    }

    /// <summary>Returns a normal member whose own clan is large enough, and who has the required number of points.</summary>
    static long FindVisitor(SqliteConnection database, Clan clan)
    {
        for (int i = 0; i < HouseClans.All.Length; i++)
        {
            List<ClanRow> homeClan = ClanRows.Of(database, (clan.Id + i) % HouseClans.All.Length + 1);
            if (homeClan.Count(static row => row.IsMember) >= MinClanSize && homeClan.Find(row => row is { Position: MEMBER, IsHouse: true }
                && row.Score >= clan.JoinScore) is { Player: not 0 } visitor) return visitor.Player;
        }
        return 0;
    }
}

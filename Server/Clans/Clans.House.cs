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
    const int Company = 6;

    static readonly TimeSpan AcceptDelay = TimeSpan.FromSeconds(5), VisitDelay = TimeSpan.FromSeconds(8),
        IntroductionDelay = TimeSpan.FromSeconds(2);

    void AcceptSoon(long clan, long applicant)
    {
        if (HouseClans.Has(clan)) clock.After(AcceptDelay, () => Open(clan, applicant));
    }

    async Task Open(long clan, long applicant)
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
    void InviteSoon(long clan)
    {
        if (!HouseClans.Has(clan)) clock.After(VisitDelay, () => Invite(clan));
    }

    async Task Invite(long clan)
    {
        long guest = 0, home = 0;
        bool isFree = false;
        await store.Write(database =>
        {
            if (ClanRows.Find(database, clan) is not { } found) return;
            isFree = found.IsFree;
            List<ClanRow> rows = ClanRows.Of(database, clan);
            if (rows.Count >= Company || rows.Exists(static row => !row.IsMember)) return;
            guest = FindGuest(database, found);
            home = ClanRows.MembershipOf(database, guest).Clan;
            if (guest == 0) return;
            KeepWork(database, home, guest);
            ClanRows.Put(database, guest, clan, isFree ? MEMBER : WAIT_MEMBER, clock.Now);
            if (!isFree) ClanRows.SetWords(database, guest, HouseTalk.Choose(HousePlayers.Find(guest)!, Occasion.KNOCK));
        });
        if (guest == 0) return;
        TellMembers(home, guest, eCLUB_MEMBER_UPDATE.LEAVE);
        TellMembers(clan, guest, eCLUB_MEMBER_UPDATE.JOIN);
        if (isFree) Introduce(clan, guest, "");
    }

    /// <summary>Raised before a house player leaves a clan, so that the player's contribution can be saved.</summary>
    public event Action<SqliteConnection, long, ClanRow>? HouseMemberLeaving;

    /// <summary>Raised before a change that affects the results of past wars, which must be calculated first.</summary>
    public event Action<SqliteConnection>? MemberLeaving;

    void KeepWork(SqliteConnection database, long clan, long member)
    {
        if (ClanRows.Of(database, clan).Find(row => row.Player == member) is not { IsMember: true } row) return;
        MemberLeaving?.Invoke(database);
        if (row.IsHouse) HouseMemberLeaving?.Invoke(database, clan, row);
    }

    /// <summary>Notifies a house player's own clan of the return.</summary>
    void TellHome(long player)
    {
        if (HouseKey.IsHouse(player)) TellMembers(PlaceOf(player), player, eCLUB_MEMBER_UPDATE.JOIN);
    }

    /// <summary>Returns a normal member whose own clan is large enough, and who has the required number of points.</summary>
    static long FindGuest(SqliteConnection database, Clan clan)
    {
        for (int i = 0; i < HouseClans.All.Length; i++)
        {
            List<ClanRow> home = ClanRows.Of(database, (clan.Id + i) % HouseClans.All.Length + 1);
            if (home.Count(static row => row.IsMember) >= Company && home.Find(row => row is { Position: MEMBER, IsHouse: true }
                && row.Score >= clan.JoinScore) is { Player: not 0 } guest) return guest.Player;
        }
        return 0;
    }
}

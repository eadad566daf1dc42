using Microsoft.Data.Sqlite;
using static NetMessage.eCLUB_POSITION;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>Founding, joining and leaving clans. All members are notified of each change.</summary>
[RateLimited]
sealed partial class Clans
{
    static readonly TableRow ClanInfo = TableRow.Read("CLUB_INFO_TABLE")[0];

    static readonly eITEM_TYPE FoundingCurrency = Enum.Parse<eITEM_TYPE>(ClanInfo.Text("FOUND_TYPE"));

    static readonly int FoundingPrice = ClanInfo.Int("FOUND_VALUE"), MaxMembers = ClanInfo.Int("PERSON");

    static readonly ILookup<string, int> Marks = TableRow.Read("CLUB_MARK_TABLE")
        .ToLookup(static row => row.Text("TYPE"), static row => row.Int("ID"));

    readonly Store store;
    readonly OnlinePlayers players;
    readonly PlayerDirectory directory;
    readonly Chat chat;
    readonly TimeProvider clock;

    /// <summary>Limits how often a player can join and leave, because all members are notified.</summary>
    readonly PlayerRateLimiter rateLimiter;

    public Clans(Store store, OnlinePlayers players, Chat chat, TimeProvider clock)
    {
        (this.store, this.players, this.chat, this.clock) = (store, players, chat, clock);
        (directory, rateLimiter) = (new PlayerDirectory(store, players, clock), new PlayerRateLimiter(3, clock));
        ClanRows.Create(store);
        chat.ClanOf = player => (int)GetClan(player);
    }

    /// <summary>Raised when a player has become a member.</summary>
    public event Action<long>? Joined;

    /// <summary>Raised when a player has logged in and gets the clan's data.</summary>
    public event Action<Player>? MemberLoggedIn;

    /// <summary>The player's clan; 0 if there is none.</summary>
    public long GetClan(long player)
    {
        using SqliteConnection database = store.Open();
        return ClanRows.GetClan(database, player);
    }

    /// <summary>The clan to which a player belongs or has applied.</summary>
    public long GetClanOrApplication(long player)
    {
        using SqliteConnection database = store.Open();
        return ClanRows.GetMembership(database, player).Clan;
    }

    /// <summary>The player's clan; null if there is none.</summary>
    public Clan? Find(long player)
    {
        using SqliteConnection database = store.Open();
        return ClanRows.Find(database, ClanRows.GetClan(database, player));
    }

    /// <summary>Fills the data of the player's clan at login.</summary>
    public void FillAnswer(Player player, SqliteConnection database, sGAME_ANS_COMMUNITY_INFO answer)
    {
        long key = player.Account.Key;
        (long clan, eCLUB_POSITION position) = ClanRows.GetMembership(database, key);
        (answer.clubUniqueId, answer.clubCoin) = (clan, player.Account.Money(eITEM_TYPE.CLUB_COIN));
        if (clan == 0) return;
        answer.clubMemberList = Describe(database, clan, key);
        MemberLoggedIn?.Invoke(player);
        if (position == WAIT_MEMBER) player.Afterwards(() => AcceptSoon(clan, key));
        else player.Afterwards(() => SendVisitorSoon(clan));
    }

    /// <param name="viewer">Only members can see all applicants. Others only see themselves.</param>
    List<CLUB_MEMBER> Describe(SqliteConnection database, long clan, long viewer)
    {
        List<ClanRow> rows = ClanRows.Of(database, clan);
        bool isMember = rows.Exists(row => row.Player == viewer && row.IsMember);
        return [.. rows.Where(row => isMember || row.IsMember || row.Player == viewer).Select(row => Describe(database, row))];
    }

    CLUB_MEMBER Describe(SqliteConnection database, ClanRow row)
    {
        var member = new CLUB_MEMBER { vexaKey = row.Player, position = (byte)row.Position, score = row.Score };
        if (directory.Describe(database, row.Player) is not { } details) return member;
        (member.teamName, member.logOnStatus, member.lastLoginDate) = (details.teamName, details.logOnStatus != 0, details.lastConnectTime);
        return member;
    }

    public static int GetScore(IEnumerable<ClanRow> rows) => rows.Where(static row => row.IsMember).Sum(static row => row.Score);

    public static bool HasRoom(int members) => members < MaxMembers;

    /// <summary>
    /// Updates the player's points in the clan after a ranked match. The other members are notified when the points have been saved.
    /// </summary>
    public void TellPoints(Player player)
    {
        long key = player.Account.Key;
        player.Tell(new sGAME_NOT_CLUB_MEMBER_SCORE_UPDATE { userScore = player.Account.Get<MatchStanding>().Info.ladderPoint });
        player.Afterwards(() => clock.After(TimeSpan.Zero, () =>
        {
            if (GetClan(key) is > 0 and var clan) TellMembers(clan, key, eCLUB_MEMBER_UPDATE.APPOINT); // updates all of the player's data
        }));
    }

    static void Require(bool condition, eNETWORK_ERROR_MSG error)
    {
        if (!condition) throw new Refusal(error);
    }

    /// <summary>The gold is paid and the clan is created in one transaction.</summary>
    public void CreateClan(Player player, sGAME_REQ_CLUB_CREATE request, sGAME_ANS_CLUB_CREATE answer)
    {
        Account account = player.Account;
        Clan clan = Clan.FromInfo(request.clubMainInfo, account.Profile.Country);
        bool isValidName = clan.Name.Length is >= NameRule.MinLength and <= NameRule.MaxLength && NameRule.IsPlain(clan.Name)
            && BadWords.Mask(clan.Name) == clan.Name;
        Require(isValidName && account.Profile.TeamName != "", NERR_WRONG_CLUB_ID);
        Require(AreValidMarks(clan.OutsideMark, clan.InsideMark), NERR_BAD_PACKET_PARAM_VALUE);
        int remainingMoney = Checkout.Take(account, FoundingCurrency, FoundingPrice);
        account.AlsoWrite(database =>
        {
            Require(ClanRows.GetMembership(database, account.Key).Clan == 0, NERR_ALREADY_CLUB_POSITION);
            Require(ClanRows.Find(database, clan.Name) is null, NERR_EXIST_CLUB_ID);
            answer.clubUniqueID = ClanRows.Add(database, clan);
            ClanRows.Put(database, account.Key, answer.clubUniqueID, MASTER, clock.Now);
        });
        (answer.clubMainInfo, answer.clubScore) = (clan.ToInfo(), account.Get<MatchStanding>().Info.ladderPoint);
        player.Tell(new sGAME_NOT_CREATE_CLUB_REMAIN_MONEY { payMoneyType = (byte)FoundingCurrency, remainMoney = remainingMoney });
        player.Afterwards(() => SendVisitorSoon(answer.clubUniqueID));
    }

    static bool AreValidMarks(int outside, int inside) => Marks["OUTSIDE"].Contains(outside) && Marks["INSIDE"].Contains(inside);

    public void ListMembers(Player player, sGAME_REQ_CLUB_MEMBER_LOAD request, sGAME_ANS_CLUB_MEMBER_LOAD answer)
    {
        player.HoldNotices();
        using SqliteConnection database = store.Open();
        (answer.clubUniqueId, answer.clubMembers) = (request.clubUniqueId, Describe(database, request.clubUniqueId, player.Account.Key));
    }

    /// <summary>Makes the player a member of an open clan at once, or an applicant of another one.</summary>
    public async Task Join(Player player, sGAME_REQ_CLUB_MEMBER_JOIN request, sGAME_ANS_CLUB_MEMBER_JOIN answer)
    {
        player.HoldNotices(); // the applicant may be accepted at once
        long key = player.Account.Key, removedApplicant = 0;
        bool isFree = false;
        await store.Write(database =>
        {
            Require(ClanRows.GetMembership(database, key).Clan == 0, NERR_ALREADY_CLUB_POSITION);
            Clan clan = ClanRows.Find(database, request.clubUniqueID) ?? throw new Refusal(NERR_NOT_EXIST_CLUB_ID);
            Require(player.Account.Get<MatchStanding>().Info.ladderPoint >= clan.JoinScore, NERR_NOT_ENOUGH_CONDITION);
            isFree = clan.IsFree;
            List<ClanRow> rows = ClanRows.Of(database, clan.Id);
            // a house clan couldn't accept the applicant
            Require(HasRoom(rows.Count(static row => row.IsMember)) || !isFree && !clan.IsOfHouse, NERR_CLUB_MEMBER_FULL);
            List<ClanRow> applicants = rows.FindAll(static row => !row.IsMember);
            if (!isFree && !HasRoom(applicants.Count))
            {
                // the longest-waiting applicant is removed, because strangers could otherwise block the list forever
                removedApplicant = applicants.MinBy(static row => row.Since).Player;
                ClanRows.LeaveClan(database, removedApplicant, clock.Now);
            }
            ClanRows.Put(database, key, clan.Id, isFree ? MEMBER : WAIT_MEMBER, clock.Now);
            answer.clubMemberList = Describe(database, clan.Id, key);
            answer.clubScore = GetScore(ClanRows.Of(database, clan.Id));
        });
        answer.clubUniqueId = request.clubUniqueID;
        if (removedApplicant != 0) player.Afterwards(() => TellRemoved(request.clubUniqueID, removedApplicant, eCLUB_MEMBER_UPDATE.REFUSE));
        player.Afterwards(() => TellMembers(request.clubUniqueID, key, eCLUB_MEMBER_UPDATE.JOIN));
        player.Afterwards(() =>
        {
            if (!isFree)
            {
                AcceptSoon(request.clubUniqueID, key);
                return;
            }
            Introduce(request.clubUniqueID, key, "");
            Joined?.Invoke(key);
        });
    }

    /// <summary>Sends the text of an application, which arrives after the application itself, to the members.</summary>
    public void TellOfApplicationText(long applicant)
    {
        using SqliteConnection database = store.Open();
        if (ClanRows.GetMembership(database, applicant) is (var clan, WAIT_MEMBER)) TellMembers(clan, applicant, eCLUB_MEMBER_UPDATE.JOIN);
    }

    public async Task CancelApplication(Player player, sGAME_REQ_CLUB_MEMBER_JOIN_CANCEL request, sGAME_ANS_CLUB_MEMBER_JOIN_CANCEL answer)
    {
        long key = player.Account.Key, clan = 0;
        rateLimiter.CheckLimit(key);
        rateLimiter.Count(key);
        await store.Write(database =>
        {
            (clan, eCLUB_POSITION position) = ClanRows.GetMembership(database, key);
            Require(clan == 0 || position == WAIT_MEMBER, NERR_NOT_EXIST_CLUB_WAIT_MEMBER);
            ClanRows.LeaveClan(database, key, clock.Now);
        });
        player.Afterwards(() => TellOfCancellation(clan, key));
    }

    /// <summary>Notifies the members that an application has been withdrawn.</summary>
    public void TellOfCancellation(long clan, long applicant) => TellMembers(clan, applicant, eCLUB_MEMBER_UPDATE.JOIN_CANCEL);

    public async Task Leave(Player player, sGAME_REQ_CLUB_MEMBER_LEAVE request, sGAME_ANS_CLUB_MEMBER_LEAVE answer)
    {
        rateLimiter.CheckLimit(player.Account.Key);
        player.Afterwards(await RemoveMember(player.Account.Key, request.clubUniqueId));
        rateLimiter.Count(player.Account.Key);
    }

    /// <summary>
    /// Removes a member from a clan. A leader is replaced by the member with the next rank, and a clan without real players is deleted.
    /// </summary>
    /// <returns>An action that notifies the others.</returns>
    public async Task<Action> RemoveMember(long key, long clan)
    {
        long newLeader = 0;
        List<ClanRow> remainingMembers = [];
        bool isDeleted = false;
        await store.Write(database =>
        {
            (long currentClan, eCLUB_POSITION position) = ClanRows.GetMembership(database, key);
            Require(currentClan == clan && position is not (NONE or WAIT_MEMBER), NERR_NOT_EXIST_CLUB_MEMBER);
            SaveWork(database, clan, key);
            ClanRows.LeaveClan(database, key, clock.Now);
            remainingMembers = ClanRows.Of(database, clan);
            isDeleted = !ClanRows.Find(database, clan)!.IsOfHouse
                && !remainingMembers.Exists(static row => row is { IsMember: true, IsHouse: false });
            if (isDeleted)
            {
                remainingMembers.ForEach(row => ClanRows.LeaveClan(database, row.Player, clock.Now));
                ClanRows.Remove(database, clan);
            }
            else if (position == MASTER)
                ClanRows.SetPosition(database,
                    newLeader = remainingMembers.Find(static row => row is { IsMember: true, IsHouse: false }).Player, MASTER);
        });
        return () =>
        {
            chat.LeaveClan(key);
            if (isDeleted)
            {
                players.Tell(remainingMembers.Select(static row => row.Player), new sGAME_NOT_CLUB_MEMBER_EXPULSION());
                remainingMembers.ForEach(row => TellHomeClan(row.Player));
            }
            TellMembers(clan, key, eCLUB_MEMBER_UPDATE.LEAVE);
            chat.TellClan(clan, Speech.MemberLeaves, key);
            if (newLeader == 0) return;
            TellPosition(clan, newLeader, MASTER);
            chat.TellClan(clan, Speech.NewPosition, key, newLeader);
        };
    }

    void TellPosition(long clan, long member, eCLUB_POSITION position)
    {
        players.Tell(member, new sGAME_NOT_CLUB_MEMBER_APPOINT { position = (byte)position });
        TellMembers(clan, member, eCLUB_MEMBER_UPDATE.APPOINT);
    }

    /// <summary>Notifies all other members of a clan about a change of one of them.</summary>
    void TellMembers(long clan, long member, eCLUB_MEMBER_UPDATE update)
    {
        using SqliteConnection database = store.Open();
        List<ClanRow> rows = ClanRows.Of(database, clan);
        ClanRow row = rows.Find(row => row.Player == member) with { Player = member };
        players.Tell(rows.Where(other => other.IsMember && other.Player != member).Select(static other => other.Player),
            new sGAME_NOT_CLUB_MEMBER_UPDATE { updateClubMember = Describe(database, row), updateType = update });
    }

    /// <summary>Notifies the members that a player has come online or gone offline.</summary>
    public void TellOfPresence(long player)
    {
        if (GetClan(player) is > 0 and var clan)
            TellMembers(clan, player, players.IsOnline(player) ? eCLUB_MEMBER_UPDATE.CONNECT : eCLUB_MEMBER_UPDATE.DISCONNECT);
    }
}

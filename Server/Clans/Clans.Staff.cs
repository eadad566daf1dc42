using Microsoft.Data.Sqlite;
using static NetMessage.eCLUB_POSITION;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <content>The actions that are reserved for a clan's leaders.</content>
sealed partial class Clans
{
    /// <summary>
    /// Returns the clan of a player with at least this position. A player who has just been removed gets an error about the membership, not
    /// about the position.
    /// </summary>
    static Clan ClanLedBy(SqliteConnection database, long player, eCLUB_POSITION minPosition)
    {
        (long clan, eCLUB_POSITION position) = ClanRows.GetMembership(database, player);
        Require(position != NONE, NERR_CLUB_MISSION_NOT_JOIN);
        Require(position <= minPosition, NERR_NO_AUTHORITY);
        return ClanRows.Find(database, clan)!;
    }

    static ClanRow Find(List<ClanRow> rows, long player, bool isMember) =>
        rows.Find(row => row.Player == player && row.IsMember == isMember) is { Player: not 0 } row
        ? row : throw new Refusal(isMember ? NERR_NOT_EXIST_CLUB_MEMBER : NERR_NOT_EXIST_CLUB_WAIT_MEMBER);

    public async Task Accept(Player player, sGAME_REQ_CLUB_MEMBER_ACCEPT request, sGAME_ANS_CLUB_MEMBER_ACCEPT answer)
    {
        long key = player.Account.Key, clan = 0;
        await store.Write(database =>
        {
            clan = ClanLedBy(database, key, ACE).Id;
            AcceptApplicant(database, clan, request.acceptVexaKey);
            List<ClanRow> rows = ClanRows.Of(database, clan);
            (answer.clubScore, answer.acceptClubMember) =
                (GetScore(rows), Describe(database, Find(rows, request.acceptVexaKey, isMember: true)));
        });
        player.Afterwards(() => Welcome(clan, request.acceptVexaKey));
    }

    void AcceptApplicant(SqliteConnection database, long clan, long applicant)
    {
        List<ClanRow> rows = ClanRows.Of(database, clan);
        Find(rows, applicant, isMember: false);
        Require(rows.Count(static row => row.IsMember) < MaxMembers, NERR_CLUB_MEMBER_FULL);
        ClanRows.AcceptApplicant(database, applicant, clock.Now);
    }

    /// <summary>
    /// Notifies the new member and all others, including the one who has accepted the application, because that game may have processed its
    /// answer before an earlier notice about the applicant.
    /// </summary>
    void Welcome(long clan, long member)
    {
        using SqliteConnection database = store.Open();
        List<ClanRow> rows = ClanRows.Of(database, clan);
        ClanRow row = rows.Find(row => row.Player == member);
        players.Tell(member,
            new sGAME_NOT_CLUB_JOIN { clubUniqueId = clan, clubScore = GetScore(rows), clubMemberList = Describe(database, clan, member) });
        TellMembers(clan, member, eCLUB_MEMBER_UPDATE.ACCEPT);
        Introduce(clan, member, row.ApplicationText);
        Joined?.Invoke(member);
        if (!row.IsHouse && rows.FindAll(static other => other is { IsMember: true, IsHouse: true }) is [.., var greeter])
            chat.Welcome(greeter.Player, clan);
    }

    /// <summary>
    /// Announces a new member in the clan's chat, followed by the text of the application. The delay lets the new member see both.
    /// </summary>
    void Introduce(long clan, long member, string text) => clock.After(IntroductionDelay, () =>
    {
        chat.TellClan(clan, Speech.MemberJoins, member);
        if (text != "") _ = chat.Introduce(member, text);
    });

    public async Task Refuse(Player player, sGAME_REQ_CLUB_MEMBER_REFUSE request, sGAME_ANS_CLUB_MEMBER_REFUSE answer)
    {
        long clan = await Remove(player, request.refuseVexaKey, ACE, isMember: false, eCLUB_MEMBER_UPDATE.REFUSE);
        Require(clan != 0, NERR_NOT_EXIST_CLUB_WAIT_MEMBER);
        answer.refuseVexaKey = request.refuseVexaKey;
    }

    public async Task Expel(Player player, sGAME_REQ_CLUB_MEMBER_EXPULSION request, sGAME_ANS_CLUB_MEMBER_EXPULSION answer)
    {
        long clan = await Remove(player, request.expulsionVexaKey, SUB_MASTER, isMember: true, eCLUB_MEMBER_UPDATE.EXPULSION);
        using SqliteConnection database = store.Open();
        (answer.expulsionVexaKey, answer.clubScore) = (request.expulsionVexaKey, GetScore(ClanRows.Of(database, clan)));
    }

    /// <returns>The clan from which the player was removed.</returns>
    async Task<long> Remove(Player player, long other, eCLUB_POSITION minPosition, bool isMember, eCLUB_MEMBER_UPDATE update)
    {
        long key = player.Account.Key, clan = 0;
        await store.Write(database =>
        {
            clan = ClanLedBy(database, key, minPosition).Id;
            ClanRow row = Find(ClanRows.Of(database, clan), other, isMember);
            Require(row.Position != MASTER && other != key, NERR_NOT_EXPULSION_POSITION);
            SaveWork(database, clan, other);
            ClanRows.LeaveClan(database, other, clock.Now);
        });
        player.Afterwards(() => TellRemoved(clan, other, update));
        return clan;
    }

    void TellRemoved(long clan, long other, eCLUB_MEMBER_UPDATE update)
    {
        chat.LeaveClan(other);
        players.Tell(other, new sGAME_NOT_CLUB_MEMBER_EXPULSION());
        TellMembers(clan, other, update);
        TellHomeClan(other);
    }

    public async Task Appoint(Player player, sGAME_REQ_CLUB_MEMBER_APPOINT request, sGAME_ANS_CLUB_MEMBER_APPOINT answer)
    {
        long key = player.Account.Key, clan = 0;
        var position = (eCLUB_POSITION)request.position;
        Require(position is SUB_MASTER or ACE or MEMBER && request.appointVexaKey != key, NERR_BAD_PACKET_PARAM_VALUE);
        await store.Write(database =>
        {
            clan = ClanLedBy(database, key, MASTER).Id;
            Find(ClanRows.Of(database, clan), request.appointVexaKey, isMember: true);
            ClanRows.SetPosition(database, request.appointVexaKey, position);
        });
        (answer.appointVexaKey, answer.position) = (request.appointVexaKey, request.position);
        player.Afterwards(() => TellPosition(clan, request.appointVexaKey, position));
    }

    public async Task ChangeRule(Player player, sGAME_REQ_CLUB_JOIN_OPTION_CHANGE request, sGAME_ANS_CLUB_JOIN_OPTION_CHANGE answer)
    {
        long key = player.Account.Key;
        await store.Write(database =>
        {
            Clan clan = ClanLedBy(database, key, SUB_MASTER);
            ClanRows.Change(database, request.changeOption != 0
                ? clan with { IsFree = request.value != 0 } : clan with { JoinScore = Math.Max(request.value, 0) });
            answer.clubUniqueId = clan.Id;
        });
        (answer.changeOption, answer.value) = (request.changeOption, Math.Max(request.value, 0));
    }

    /// <summary>Changes the clan's public data. Only the leader can do this.</summary>
    public async Task<Clan> ChangePublicData(long player, Func<Clan, Clan> change)
    {
        Clan changed = null!;
        await store.Write(database =>
        {
            changed = change(ClanLedBy(database, player, MASTER));
            Require(AreValidMarks(changed.OutsideMark, changed.InsideMark), NERR_PARAM_VALUE_ERROR);
            ClanRows.Change(database, changed);
        });
        return changed;
    }
}

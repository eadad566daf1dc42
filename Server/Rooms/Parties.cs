namespace Plumefrolic.Server;

/// <summary>Finds partners and opponents for switch matches: four who are ready play together, in the order in which they came.</summary>
sealed class Parties
{
    const int Together = 4, Holes = 3;

    static readonly int[] Courses = [.. TableRow.Read("STAGE_TABLE").Select(static row => row.Int("ID")).Where(static id => id is > 10000 and < 20000 && Stages.Has(id)).Distinct()];

    readonly Rooms rooms;
    readonly Lock turn = new();
    readonly List<(JOIN_INFO Card, List<SPEND_ITEM> Things)> waiting = [];

    public Parties(Rooms rooms, OnlinePlayers players)
    {
        this.rooms = rooms;
        players.Left += player =>
        {
            if (player.Key is { } key) Forget(key);
        };
    }

    void Forget(long key)
    {
        lock (turn) waiting.RemoveAll(other => other.Card.userVexaKey == key);
    }

    public void Ready(Player player, sGAME_REQ_PARTY_READY request, sGAME_ANS_PARTY_READY answer)
    {
        long key = player.Account.Key;
        if (rooms.RoomOf(key) is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE);
        Forget(key);
        if (!request.isReady) return;
        (JOIN_INFO, List<SPEND_ITEM>) entry = (GolferCard.Of(player.Account), Belongings.SpendsOf(player));
        lock (turn) waiting.Add(entry); // before the answer, or whoever asks next might overtake him
        player.Afterwards(BringTogether);
    }

    void BringTogether()
    {
        (JOIN_INFO, List<SPEND_ITEM>)[] found;
        lock (turn)
        {
            if (waiting.Count < Together) return;
            found = [.. waiting.Take(Together)];
            waiting.RemoveRange(0, Together);
        }
        rooms.Gather(eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH, new sGAME_NOT_ROOM_SETTING
        {
            stageId = Courses[Random.Shared.Next(Courses.Length)], playHoleCnt = Holes, possibleUseSpendItem = true, appearFieldSkill = true,
        }, found);
    }
}

namespace Plumefrolic.Server;

/// <summary>The ranks of caddies, which increase through rounds with their golfers. Each gives a new costume.</summary>
sealed class CaddieRanks
{
    const int MissionsPerRank = 2;

    static readonly Dictionary<int, TableRow> Steps = TableRow.Read("CADDIE_EVOLUTION_TABLE")
        .ToDictionary(row => row.Int("EVOLUTION_RANK"));

    readonly Dictionary<(eCADDIE_TYPE, int Rank), TableRow> outfits = TableRow.Read("CADDIE_EVOLUTION_COSTUME_TABLE")
        .ToDictionary(row => (Enum.Parse<eCADDIE_TYPE>(row.Text("IDX")), row.Int("EVOLUTION_RANK")));

    /// <summary>The highest level that a caddie can reach with food in its current rank.</summary>
    public static int LevelLimit(CADDIE_INFO caddie)
    {
        int max = Goods.Caddie(caddie.slotIndex).Int("MAX_LV");
        return Steps.TryGetValue(caddie.rank + 1, out TableRow? step) ? Math.Min(max, step.Int("CADDIE_LEVEL")) : max;
    }

    /// <summary>Counts a round for the caddies of its golfers.</summary>
    public static void Count(Player player, IReadOnlyCollection<eCHAR_TYPE> deck, eTOTAL_GAME_MODE mode, string activity)
    {
        RecordSet<CADDIE_INFO> caddies = player.Account.All<CADDIE_INFO>();
        foreach (CADDIE_INFO caddie in caddies.Where(caddie => deck.Contains((eCHAR_TYPE)caddie.equipCharSlot)).ToList())
        {
            if (!Steps.TryGetValue(caddie.rank + 1, out TableRow? step)) continue;
            for (int i = 0; i < MissionsPerRank; i++)
            {
                if (step.Text($"MISSION_{i + 1}") != $"{mode}" || step.Text($"MISSION_SUB_{i + 1}") != activity) continue;
                int mission = i;
                caddies.Change(caddie.slotIndex, changed => changed.evolutionMissionCount[mission]++);
                player.Tell(new sGAME_NOT_CADDIE_EVOLUTION_MISSION_PROGRESS
                {
                    caddieSlot = caddie.slotIndex, caddieMissionId = (byte)(i + 1), caddieMissionProgress = caddie.evolutionMissionCount[i],
                });
            }
        }
    }

    public void RankUp(Player player, sGAME_REQ_CADDIE_EVOLUTION request, sGAME_ANS_CADDIE_EVOLUTION answer)
    {
        Account account = player.Account;
        account.All<CADDIE_INFO>().Change(request.caddieSlot, caddie =>
        {
            if (!Steps.TryGetValue(caddie.rank + 1, out TableRow? step)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
            if (caddie.level < step.Int("CADDIE_LEVEL")) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_LEVEL);
            for (int i = 0; i < MissionsPerRank; i++)
                if (caddie.evolutionMissionCount[i] < step.Int($"COUNT_{i + 1}"))
                    throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
            answer.caddieRank = ++caddie.rank;
            CaddieSkills.RaiseToRank(caddie);
            Array.Clear(caddie.evolutionMissionCount);
        });
        answer.caddieSlot = request.caddieSlot;
        TableRow outfit = outfits[((eCADDIE_TYPE)request.caddieSlot, answer.caddieRank)];
        foreach (string part in (string[])["HEAD_IDX", "BODY_IDX", "BAG_IDX"])
            if (outfit.Int(part) is > 0 and var id && account.All<CADDIE_COSTUME>().All(owned => owned.costumeId != id))
                answer.caddieCostumeList.Add(Caddies.GiveCostume(account, id));
    }
}

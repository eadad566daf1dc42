/*
 * Handles a player's requests to raise a caddie's level, to spend or take back its points, and to
 * fill or replace its skills. The handlers edit the CADDIE_INFO record inside a Change callback: a
 * failed check throws a Refusal, then a payment is taken where there is one, and last the record
 * changes and its new values go into the answer. Levels gained in Feed bring the points that Train
 * moves into abt and ResetTraining moves back. Levels also open the skill slots that LearnSkill
 * fills.
 */
namespace Plumefrolic.Server;

/// <summary>Improves caddies by food, training and skills.</summary>
sealed class CaddieSchool
{
    const int PointsPerLevel = 1;
    const int SkillSlotCount = 3;

    /// <summary>
    /// The row order matters: index 0 holds the experience that leads from level 1 to level 2, so
    /// Feed reads the entry at level - 1.
    /// </summary>
    readonly int[] expPerLevel = [.. TableRow.Read("CADDIE_LEVEL_TABLE").Select(row => row.Int("EXP"))];
    readonly Dictionary<int, int> expOfFood = TableRow.Read("CADDIE_FOOD_TABLE").ToDictionary(row => row.Int("ID"), row => row.Int("EXP"));

    static RecordSet<CADDIE_INFO> CaddiesOf(Player player) => player.Account.All<CADDIE_INFO>();

    public void Feed(Player player, sGAME_REQ_CADDIE_LEVEL_UP request, sGAME_ANS_CADDIE_LEVEL_UP answer)
    {
        // A count below 1 must stop here, because it is multiplied into the experience later. The
        // pattern also refuses a missing pile and one that isn't caddie food.
        if (request.itemCount < 1 || player.Account.All<Pile>()[request.itemUniqueId] is not { Kind: eITEM_TYPE.CADDIE_FOOD } food)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        CaddiesOf(player).Change(request.caddieSlot, caddie =>
        {
            // The table length caps the level too, which keeps the index in the loop below within
            // the array.
            int maxLevel = Math.Min(CaddieRanks.LevelLimit(caddie), expPerLevel.Length);
            if (caddie.level >= maxLevel) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
            // Comes after the level check, so that no food is taken for a caddie at its limit.
            Checkout.Take(player.Account, new Payment(food.Kind, request.itemCount, food.ItemId));
            caddie.exp += expOfFood[food.ItemId] * request.itemCount;
            // One meal can give several levels. With steps of 10, 20 and 30, a new caddie that
            // gains 35 reaches level 2 with 25 left, then level 3 with 5 left, and earns 2 points.
            for (; caddie.level < maxLevel && caddie.exp >= expPerLevel[caddie.level - 1]; caddie.level++)
            {
                caddie.exp -= expPerLevel[caddie.level - 1];
                caddie.statPoint += PointsPerLevel;
            }
            (answer.caddieLevel, answer.caddieExp, answer.caddieStatPoint) = (caddie.level, caddie.exp, caddie.statPoint);
        });
        (answer.caddieSlot, answer.itemUniqueId, answer.remainItemCount) = (request.caddieSlot, request.itemUniqueId, food.Count);
    }

    /// <summary>Spends training points. A caddie can only improve two stats.</summary>
    public void Train(Player player, sGAME_REQ_CADDIE_STAT_UP request, sGAME_ANS_CADDIE_STAT_UP answer)
    {
        CaddiesOf(player).Change(request.caddieSlot, caddie =>
        {
            TableRow row = Goods.Caddie(caddie.slotIndex);
            int[] trainableStats = [(int)Enum.Parse<eABILITY_TYPE>(row.Text("STAT_1")), (int)Enum.Parse<eABILITY_TYPE>(row.Text("STAT_2"))];
            int points = request.addStatPoint.Sum(static statPoints => statPoints);
            if (points > caddie.statPoint) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_CADDIE_STAT_POINT);
            // Both sums only agree if no point went to another stat. Of 3 points, 2 on STAT_1 and
            // 1 on a third stat give 3 against 2, which is refused.
            if (points != trainableStats.Sum(stat => request.addStatPoint[stat]))
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
            foreach (int stat in trainableStats) caddie.abt[stat] += request.addStatPoint[stat];
            caddie.statPoint -= (byte)points;
            (answer.abt, answer.remainCaddieStatPoint) = (caddie.abt, caddie.statPoint);
        });
        answer.caddieSlot = request.caddieSlot;
    }

    public void LearnSkill(Player player, sGAME_REQ_CADDIE_SKILL_ACTIVATE request, sGAME_ANS_CADDIE_SKILL_ACTIVATE answer)
    {
        // Slots count from 0, but the table columns from 1: slot 2 reads SKILL_3 and SKILL_3_LV.
        if (request.skillSlot >= SkillSlotCount) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        CaddiesOf(player).Change(request.caddieSlot, caddie =>
        {
            TableRow row = Goods.Caddie(caddie.slotIndex);
            // A skill of 0 marks an empty slot. A filled one can only change through
            // ReplaceSkills.
            if (caddie.skill[request.skillSlot] != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_ACTIVATE_SKILL);
            if (caddie.level < row.Int($"SKILL_{request.skillSlot + 1}_LV")) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_LEVEL);
            caddie.skill[request.skillSlot] = answer.abilityId =
                CaddieSkills.Draw(row.Int($"SKILL_{request.skillSlot + 1}"), caddie.rank, caddie.skill);
        });
        (answer.caddieSlot, answer.skillSlot) = (request.caddieSlot, request.skillSlot);
    }

    /// <summary>Resets the training, so that all points can be spent again.</summary>
    public void ResetTraining(Player player, sGAME_REQ_CADDIE_STAT_RESET request, sGAME_ANS_CADDIE_STAT_RESET answer)
    {
        CaddiesOf(player).Change(request.caddieSlot, caddie =>
        {
            // Train adds to abt what it takes from statPoint, so this sum is the number of points
            // to give back. Stats of 3 and 2 with 1 unspent point end as 6 unspent points.
            int points = caddie.abt.Sum(stat => stat);
            if (points == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
            TableRow row = Goods.Caddie(caddie.slotIndex);
            answer.resetPaymentType = Enum.Parse<eITEM_TYPE>(row.Text("STAT_RESET_IN_TYPE"));
            answer.remainResetPaymentCount = Checkout.Take(player.Account, answer.resetPaymentType, row.Int("STAT_RESET_IN_NCOUNT"));
            caddie.abt = new byte[caddie.abt.Length];
            answer.resetCaddieStatPoint = caddie.statPoint += (byte)points;
        });
        answer.caddieSlot = request.caddieSlot;
    }

    /// <summary>Replaces all skills of a caddie with others.</summary>
    public void ReplaceSkills(Player player, sGAME_REQ_CADDIE_SKILL_RESET request, sGAME_ANS_CADDIE_SKILL_RESET answer)
    {
        CaddiesOf(player).Change(request.caddieSlot, caddie =>
        {
            // Without any skill there is nothing to replace, so this is refused before the price
            // is taken.
            if (caddie.skill.All(skill => skill == 0)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
            TableRow row = Goods.Caddie(caddie.slotIndex);
            var price = new Payment(Enum.Parse<eITEM_TYPE>(row.Text("SKILL_RESET_IN_TYPE")), row.Int("SKILL_RESET_IN_NCOUNT"),
                row.Int("SKILL_RESET_ID"));
            (answer.resetPaymentType, answer.resetPaymentTypeID) = (price.Kind, price.ItemId);
            answer.remainResetPaymentCount = Checkout.Take(player.Account, price).Count;
            answer.abilityIds = caddie.skill = CaddieSkills.ReplaceAll(caddie);
        });
        answer.caddieSlot = request.caddieSlot;
    }
}

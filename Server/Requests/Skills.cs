namespace Plumefrolic.Server;

/// <summary>
/// Lets golfers learn skills with the points that they get for their levels. Points can be taken back for a ticket, to learn something
/// else.
/// </summary>
sealed class Skills
{
    readonly Dictionary<(eSKILL_RESET_TYPE, eSKILL_RESET_TYPE_SUB), Payment> resetPrices =
        TableRow.Read("CHARACTER_SKILL_RESET_TABLE").ToDictionary(
            row => (Enum.Parse<eSKILL_RESET_TYPE>(row.Text("TYPE")), Enum.Parse<eSKILL_RESET_TYPE_SUB>(row.Text("TYPE_SUB"))),
            row => new Payment(Enum.Parse<eITEM_TYPE>(row.Text("COST_TYPE")), row.Int("COST_COUNT"), row.Int("COST_ID")));

    public void Learn(Player player, sGAME_REQ_CHAR_SKILL_UPGRADE request, sGAME_ANS_CHAR_SKILL_UPGRADE answer)
    {
        Account account = player.Account;
        Characters.RequireOwned(account, [(eCHAR_TYPE)request.charIndex]);
        if (Training.Skills.GetValueOrDefault(request.groupId) is not { } skill || skill.Golfer != request.charIndex
            || skill.Id != request.abilityId)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        if (skill.Points == eCHAR_POINT.NATURE) skill = Draw(account, skill);
        int level = GetLevel(account, skill.Group);
        if (level >= skill.Levels) throw new Refusal(eNETWORK_ERROR_MSG.NERR_CHAR_SKILL_LEVEL_MAX);
        if (skill.Prerequisites.Length > 0 && !skill.Prerequisites.Any(prior => GetLevel(account, prior) >= Training.Skills[prior].Levels))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_PREV_CHAR_SKILL_NOT_COMPLETE);
        account.All<CHARACTER_INFO>().Change(request.charIndex, golfer =>
        {
            if (golfer.level < skill.OpenLevel) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_LEVEL);
            AddPoints(golfer, skill.Points, -skill.Price);
            (answer.remainSkillPoint, answer.remainNaturePoint) = (golfer.skillPoint, golfer.naturePoint);
        });
        var learned = new CHARACTER_SKILL_INFO
        {
            charIndex = request.charIndex, groupId = skill.Group, abilityId = skill.Id, level = (byte)(level + 1),
        };
        account.All<CHARACTER_SKILL_INFO>().Put(skill.Group, learned);
        answer.upgradeSkillInfos.Add(learned);
    }

    /// <summary>Nature skills are drawn at random from those that are open at the golfer's level and not yet complete.</summary>
    static TrainingSkill Draw(Account account, TrainingSkill requested)
    {
        int golferLevel = account.All<CHARACTER_INFO>()[requested.Golfer]!.level;
        TrainingSkill[] available = [.. Training.Skills.Values.Where(skill => skill.Golfer == requested.Golfer
            && skill.Points == eCHAR_POINT.NATURE
            && skill.OpenLevel <= golferLevel && GetLevel(account, skill.Group) < skill.Levels)];
        return available.Length == 0 ? requested : available[Random.Shared.Next(available.Length)];
    }

    static int GetLevel(Account account, int group) => account.All<CHARACTER_SKILL_INFO>()[group]?.level ?? 0;

    static void AddPoints(CHARACTER_INFO golfer, eCHAR_POINT kind, int points)
    {
        int remaining = points + (kind == eCHAR_POINT.NATURE ? golfer.naturePoint : golfer.skillPoint);
        if (remaining < 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_SKILL_POINT);
        if (kind == eCHAR_POINT.NATURE) golfer.naturePoint = (byte)remaining;
        else golfer.skillPoint = (byte)remaining;
    }

    public void ResetSkills(Player player, sGAME_REQ_CHAR_SKILL_RESET request, sGAME_ANS_CHAR_SKILL_RESET answer)
    {
        Account account = player.Account;
        Characters.RequireOwned(account, [(eCHAR_TYPE)request.charIndex]);
        eCHAR_POINT kind = request.resetType == eSKILL_RESET_TYPE.NATURE ? eCHAR_POINT.NATURE : eCHAR_POINT.SKILL;
        answer.resetSkillInfos.AddRange(account.All<CHARACTER_SKILL_INFO>().Where(learned => learned.charIndex == request.charIndex
            && Training.Skills[learned.groupId].Points == kind && IsSelected(learned.groupId)));
        if (answer.resetSkillInfos.Count == 0 || !resetPrices.TryGetValue((request.resetType, request.resetTypeSub), out Payment price))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        Pile tickets = Checkout.Take(account, price);
        foreach (CHARACTER_SKILL_INFO learned in answer.resetSkillInfos) account.All<CHARACTER_SKILL_INFO>().Remove(learned.groupId);
        account.All<CHARACTER_INFO>().Change(request.charIndex, golfer =>
        {
            AddPoints(golfer, kind, answer.resetSkillInfos.Sum(learned => learned.level * Training.Skills[learned.groupId].Price));
            (answer.remainSkillPoint, answer.remainNaturePoint) = (golfer.skillPoint, golfer.naturePoint);
        });
        answer.charIndex = request.charIndex;
        answer.remainTicket = new TICKET_INFO { itemUniqueId = tickets.Id, itemId = tickets.ItemId, itemCount = tickets.Count };

        bool IsSelected(int group) => request.resetTypeSub switch
        {
            eSKILL_RESET_TYPE_SUB.CHOICE => group == request.groupId,
            eSKILL_RESET_TYPE_SUB.CHOICE_OUT => group != request.groupId,
            _ => true,
        };
    }
}

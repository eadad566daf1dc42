namespace Plumefrolic.Server;

/// <summary>The completed lessons. Each lesson gives a reward once, and so does each level when all of its lessons are completed.</summary>
sealed class Lessons
{
    /// <summary>The highest ID of a level. Higher ones belong to lessons.</summary>
    const uint LastLevel = 50;

    readonly Dictionary<uint, (uint Level, Payment Reward)> lessons = TableRow.Read("TUTORIAL_TIP_RULE_TABLE").ToDictionary(
        row => (uint)row.Int("ID"), row => ((uint)Enum.Parse<eTutorialTipStageType>(row.Text("STAGE_TYPE")), GetReward(row)));

    readonly Dictionary<uint, Payment> levels = TableRow.Read("TUTORIAL_TIP_GRADE_REWARD_TABLE").ToDictionary(
        row => (uint)Enum.Parse<eTutorialTipStageType>(row.Text("LESSON_LEVEL")), GetReward);

    static Payment GetReward(TableRow row) => new(Enum.Parse<eITEM_TYPE>(row.Text("REWARD_TYPE")), row.Int("REWARD_VALUE"));

    /// <summary>A completed lesson or level, stored by its ID.</summary>
    sealed class Learned
    {
        public uint Id { get; set; }

        public List<ITEM_INFO> Brought { get; set; } = [];
    }

    public void List(Player player, sGAME_REQ_STUDY_MODE_INFO request, sGAME_ANS_STUDY_MODE_INFO answer) =>
        answer.clearList.AddRange(player.Account.All<Learned>().Select(static learned => learned.Id));

    /// <summary>
    /// Completes a lesson or level, and pays its reward once. If the request is repeated because the answer was lost, returns the same
    /// reward.
    /// </summary>
    public void Learn(Player player, sGAME_REQ_STUDY_MODE_ROUND_CLEAR request, sGAME_ANS_STUDY_MODE_ROUND_CLEAR answer)
    {
        RecordSet<Learned> learned = player.Account.All<Learned>();
        Payment reward = request.ruleId > LastLevel ? RewardOfLesson(request.ruleId) : RewardOfLevel(learned, request.ruleId);
        if (learned[request.ruleId] is null)
            learned.Put(request.ruleId, new Learned { Id = request.ruleId, Brought = Grant.Pay(player.Account, reward) });
        answer.rewardInfo = learned[request.ruleId]!.Brought;
    }

    Payment RewardOfLesson(uint lesson) => lessons.TryGetValue(lesson, out (uint, Payment Reward) found) ? found.Reward
        : throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);

    Payment RewardOfLevel(RecordSet<Learned> learned, uint level)
    {
        if (!levels.TryGetValue(level, out Payment reward)
            || lessons.Any(lesson => lesson.Value.Level == level && learned[lesson.Key] is null))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        return reward;
    }
}

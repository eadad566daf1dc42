namespace Plumefrolic.Server;

/// <summary>The tasks that acts and practice rounds set. Each is done once for good.</summary>
sealed class ActTasks
{
    const int BitsPerByte = 8;

    readonly Dictionary<int, int> actOf = TableRow.Read("QUEST_ACT_TABLE")
        .ToDictionary(static row => row.Int("ID"), static row => row.Int("ACT"));
    readonly Dictionary<int, int> stageOf = TableRow.Read("ACT_TABLE")
        .ToDictionary(static row => row.Int("ID"), static row => row.Int("STAGE_LINK"));

    public void List(Player player, sGAME_REQ_SINGLE_GAME_INFO request, sGAME_ANS_SINGLE_GAME_INFO answer) =>
        answer.questInfo = player.Account.The<QUEST_INFO>();

    /// <summary>A task can only be done in a round of its act; told again, it stays done.</summary>
    public void Complete(Player player, sGAME_REQ_ACT_QUEST_COMPLETE request, sGAME_ANS_ACT_QUEST_COMPLETE answer)
    {
        answer.questId = request.questId;
        (int place, sbyte bit) = (request.questId / BitsPerByte, unchecked((sbyte)(1 << request.questId % BitsPerByte)));
        sbyte[] done = player.Account.The<QUEST_INFO>().completedList;
        if (place < done.Length && (done[place] & bit) != 0) return;
        int round = player.Account.The<OpenRound>().ActId;
        if (place >= done.Length || !actOf.TryGetValue(request.questId, out int act) || round != act && round != stageOf[act])
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        player.Account.Change<QUEST_INFO>(tasks => tasks.completedList[place] |= bit);
    }
}

namespace Plumefrolic.Server;

/// <summary>What golfers can say to each other. The first slots of each are open and full.</summary>
sealed class Emoticons
{
    readonly int[] free = [.. TableRow.Read("EMOTICON_TABLE").Where(row => row.Int("SELL_CP") == 0).Select(row => row.Int("ID"))];
    readonly EMOTICON_SLOT_INFO[] open = [.. TableRow.Read("EMOTICON_SLOT_OPEN_TABLE").Where(row => row.Int("DEFAULT_EMOTICON") != 0)
        .Select(row => new EMOTICON_SLOT_INFO { slotIndex = row.Int("SLOT_INDEX"), equipEmoticon = row.Int("DEFAULT_EMOTICON") })];

    public void List(Player player, sGAME_REQ_EMOTICON_INFO request, sGAME_ANS_EMOTICON_INFO answer)
    {
        answer.emoticonInfos.AddRange(free);
        answer.emoticonSlotInfos.AddRange(open);
    }
}

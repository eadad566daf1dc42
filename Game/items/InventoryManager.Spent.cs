namespace Q4;

/// <content>What is used up in a round. The round goes on without the server, which is told at its end.</content>
public sealed partial class InventoryManager
{
    readonly List<SPEND_ITEM> spent = [];

    /// <summary>What the server hasn't heard of yet, with how many were used.</summary>
    public IReadOnlyList<SPEND_ITEM> Spent => spent;

    public void UseSpendItem(int itemId)
    {
        if (GetHaveItemToScriptIdx(itemId, ITEM_TYPE.USE) is not { } pile) return;
        if (spent.Find(item => item.spendId == itemId) is { } known) known.spendCnt++;
        else spent.Add(new SPEND_ITEM { itemUniqueId = GetServerUniqueId(pile.server_idx), spendId = itemId, spendCnt = 1 });
        SetCount(pile.server_idx, pile.Count - 1);
    }

    /// <summary>A round goes on of whose needs the server, which has just told what there is, hasn't heard yet.</summary>
    public void SpendAgain(IReadOnlyList<SPEND_ITEM> items)
    {
        ForgetSpent();
        foreach (SPEND_ITEM item in items)
            for (int i = 0; i < item.spendCnt; i++) UseSpendItem(item.spendId);
    }

    public void ForgetSpent() => spent.Clear();
}

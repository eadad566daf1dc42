namespace Plumefrolic;

sealed class CaddieWearer(eCADDIE_TYPE caddie) : CostumeWearer
{
    readonly ItemData[] ownItems = [.. Enumerable.Range(0, (int)eCADDIE_COSTUME.MAX).Select(static part => new ItemData
    {
        type = InventoryManager.CaddieCostumeToITEMTYPE((eCADDIE_COSTUME)part),
        name = "CADDIE_OWN_CLOTHES", path = "caddie_own", rank = eITEM_RANK.NONE,
    })];

    public override IReadOnlyList<ITEM_TYPE> Parts { get; } = [ITEM_TYPE.HEAD, ITEM_TYPE.BODY, ITEM_TYPE.BACK];

    public override ulong GetWornKey(int part) => Inventory.GetCaddieCostumeFromServerData(caddie, (eCADDIE_COSTUME)part);

    public override ItemData GetOwnItem(int part) => ownItems[part];

    public override IEnumerable<ItemData> GetClothes(int part) =>
        CCaddieData.Instance.GetCaddieCostumeDictionary((eCADDIE_COSTUME)part)!.Values
            .Where(costume => costume.caddietype == caddie).Select(static costume => Items.GetItem(costume.idx)).Prepend(ownItems[part]);

    public override void Show(int part, ItemData item, bool playsAnimation) =>
        CPetManager.PetOutGameInstance()?.SetFashion((eCADDIE_COSTUME)part, item.ResourceID, item.ColorID);

    public override SentRequest Buy(List<int> costumes) => Network.GAME_REQ_CADDIE_COSTUME_BUY(costumes);

    public override SentRequest Release(long[] costumes) => Network.GAME_REQ_CADDIE_COSTUME_RELEASE(caddie, costumes);

    public override SentRequest Equip(long[] costumes) => Network.GAME_REQ_CADDIE_COSTUME_EQUIP(caddie, costumes);
}

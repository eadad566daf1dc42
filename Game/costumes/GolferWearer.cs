namespace Plumefrolic;

sealed class GolferWearer(eCHAR_TYPE golfer) : CostumeWearer
{
    /// <summary>What the golfer in the lobby wears on each part; null for its usual clothes.</summary>
    readonly ItemData?[] shownItems = new ItemData?[4];

    public eCHAR_TYPE Golfer => golfer;

    public override IReadOnlyList<ITEM_TYPE> Parts { get; } = [ITEM_TYPE.CLOTHES, ITEM_TYPE.HAIR, ITEM_TYPE.FACE, ITEM_TYPE.BAG];

    public override bool IsOwned => Golfers.hasCharacterSlotFormal(golfer);

    public override ulong GetWornKey(int part) => Inventory.GetEquipServerIdx(golfer, Parts[part]);

    public override ItemData GetOwnItem(int part) => GetClothes(part).FirstOrDefault(static item => item.IsTakeOffItem(), ItemData.NULL);

    public override IEnumerable<ItemData> GetClothes(int part) => Items.GetCostumeItemList(golfer, Parts[part])!;

    /// <summary>Some whole sets change the eyes and the movements, too.</summary>
    public override void Show(int part, ItemData item, bool playsAnimation)
    {
        shownItems[part] = item;
        if (CPlayerManager.PlayerOutGameInstance() is not { } model) return;
        model.SetMeshFashion((FASHIONTYPE)part, item.ResourceID, item.ColorID, item.HairColorID, playsAnimation);
        Span<int> pieces = stackalloc int[shownItems.Length];
        for (int i = 0; i < pieces.Length; i++) pieces[i] = (shownItems[i] ?? GetWornItem(i)).table_idx;
        model.SetCostumeAniSet(Costumes.GetCostumeThemeAniSetIdx(pieces));
    }

    public override SentRequest Buy(List<int> costumes) => Network.GAME_REQ_COSTUME_BUY(costumes);

    public override SentRequest Release(long[] costumes) => Network.GAME_REQ_COSTUME_RELEASE(golfer, costumes);

    public override SentRequest Equip(long[] costumes) => Network.GAME_REQ_COSTUME_EQUIP(golfer, costumes);
}

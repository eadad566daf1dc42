namespace Plumefrolic.Server;

/// <summary>A golfer who works on the campus, with all equipment.</summary>
sealed class CampusWorker(Account account, CHARACTER_INFO golfer)
{
    static readonly string[] BaseStatColumns = ["DEFAULT_POW", "DEFAULT_CON", "DEFAULT_IMP", "DEFAULT_MEN", "DEFAULT_PUT"];

    static readonly Dictionary<string, TableRow> Golfers = TableRow.Read("CHARACTER_TABLE").ToDictionary(static row => row.Text("ID"));

    readonly GEARITEM[] gear = [.. account.All<GEARITEM>().Where(piece => piece.equipCharSlot == golfer.slotIndex)];
    readonly CADDIE_INFO? caddie = account.All<CADDIE_INFO>().FirstOrDefault(caddie => caddie.equipCharSlot == golfer.slotIndex);

    readonly int[] skillBonuses = StatBonuses.Of(account, golfer);

    public int Level => golfer.level;

    /// <summary>In whole points.</summary>
    public int GetStat(int stat) => Golfers[$"{(eCHAR_TYPE)golfer.slotIndex}"].Int(BaseStatColumns[stat])
        + (gear.Sum(piece => piece.totalAbt[stat] + GetCardStat(piece, stat))
            + skillBonuses[stat] + (caddie is null ? 0 : StatBonuses.Of(caddie)[stat])) / AbilityStats.TenthsPerPoint;

    int GetCardStat(GEARITEM piece, int stat) =>
        GearCards.FindIn(account, piece.itemUniqueId) is { } card && Goods.GetStatKind(card) == stat ? Goods.GetStat(card) : 0;

    public CAMPUS_ACTIVITY_CHAR_INFO ToInfo()
    {
        CAMPUS_ACTIVITY_CHAR_INFO info = CreateEmptyPlace();
        info.character = (eCHAR_TYPE)golfer.slotIndex;
        foreach (GEARITEM piece in gear) info.equipGears[(int)Goods.GetKind(piece)].uniqueId = piece.itemUniqueId;
        if (caddie is not null) info.equipCaddie.caddieType = (eCADDIE_TYPE)caddie.slotIndex;
        return info;
    }

    /// <summary>An empty place for a helper.</summary>
    public static CAMPUS_ACTIVITY_CHAR_INFO CreateEmptyPlace() =>
        new() { character = eCHAR_TYPE.NONE, equipCaddie = new CAMPUS_EQUIP_CADDIE { caddieType = eCADDIE_TYPE.MAX } };
}

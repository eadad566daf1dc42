namespace Plumefrolic;

/// <summary>A caddie's outfit for a rank.</summary>
public sealed class CCaddieEvolutionCostume
{
    [ExcelKey("IDX")] public eCADDIE_TYPE type;
    [ExcelKey("EVOLUTION_RANK")] public int evolutionRank;
    [ExcelKey("TITLE")] public string costumeName = "";
    [ExcelKey("CADDIE_IMG")] public string costumeTagImage = "";
    [ExcelKey("HEAD_IDX")] public int costumeHeadPartIdx;
    [ExcelKey("BODY_IDX")] public int costumeBodyPartIdx;
    [ExcelKey("BAG_IDX")] public int costumeBagPartIdx;

    public CCaddieCostume? GetCaddieCostumeData(eCADDIE_COSTUME part) => CCaddieData.Instance.GetCaddieCostume(part, part switch
    {
        eCADDIE_COSTUME.BAG => costumeBagPartIdx,
        eCADDIE_COSTUME.BODY => costumeBodyPartIdx,
        _ => costumeHeadPartIdx,
    });

    /// <summary>The item numbers of its pieces.</summary>
    public IEnumerable<int> Pieces => Enumerable.Range(0, (int)eCADDIE_COSTUME.MAX)
        .Select(part => GetCaddieCostumeData((eCADDIE_COSTUME)part)?.idx ?? 0).Where(static piece => piece != 0);

    /// <summary>Whether the player lacks any of its pieces.</summary>
    public bool HasNewPieces => Pieces.Any(static piece => !Inventory.IsExistItemToScriptIdx(piece));

    /// <summary>The outfit's name, and how much of it the player has.</summary>
    public string GetOwnedText() =>
        CTextData.GetTextFormat("COSTUME_OF_SET", CTextData.GetText(costumeName), Pieces.Count(Inventory.IsExistItemToScriptIdx),
            Pieces.Count());
}

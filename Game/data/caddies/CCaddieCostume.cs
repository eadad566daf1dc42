namespace Plumefrolic;

/// <summary>A piece of clothing for one caddie.</summary>
public sealed class CCaddieCostume
{
    [ExcelKey("ID")] public int idx;
    [ExcelKey("TYPE")] public eCADDIE_COSTUME costumetype;
    [ExcelKey("CADDIE_LIMIT")] public eCADDIE_TYPE caddietype;
    [ExcelKey("NAME")] public string nameidx = "";
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("IMG_ICON")] public string iconimagestr = "";
    [ExcelKey("FASHION_ID")] public short fashionid;
    [ExcelKey("COLOR_ID")] public short colorid;
    [ExcelKey("BUY_ACTIVE")] public bool buyActive;
    [ExcelKey("BUY_CP")] public int buyCostumeCost;

    public bool is_new;

    /// <summary>Whether this stands for wearing nothing on the part.</summary>
    public bool IsTakeOffItem() => rank == 0 && fashionid == 0 && !buyActive;
}

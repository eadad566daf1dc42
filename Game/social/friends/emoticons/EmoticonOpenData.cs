namespace Q4;

/// <summary>A slot in which a golfer carries an emoticon.</summary>
public sealed class EmoticonOpenData
{
    [ExcelKey("SLOT_INDEX")] public int mId;
    [ExcelKey("SLOT_CHARACTER")] public eCHAR_TYPE charType;
    [ExcelKey("SLOT_TYPE")] public eEMOTICON_TYPE type;

    /// <summary>The golfer's level at which it opens for free.</summary>
    [ExcelKey("OPEN_LEVEL")] public int openLevel;

    [ExcelKey("SELL_TYPE")] public eITEM_TYPE sellType;

    /// <summary>The price for opening it earlier.</summary>
    [ExcelKey("NCOUNT")] public uint openPrice;

    /// <summary>0 for none.</summary>
    [ExcelKey("DEFAULT_EMOTICON")] public int mEmoticonId;

    /// <summary>Whether the server has opened it.</summary>
    public bool openSeverCertificate;
}

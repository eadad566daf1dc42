namespace Q4;

/// <summary>A place in which a golfer carries an emoticon.</summary>
public sealed class EmoticonOpenData
{
    [ExcelKey("SLOT_INDEX")] public int mId;
    [ExcelKey("SLOT_CHARACTER")] public eCHAR_TYPE charType;
    [ExcelKey("SLOT_TYPE")] public eEMOTICON_TYPE type;

    /// <summary>At which level of the golfer it opens for nothing.</summary>
    [ExcelKey("OPEN_LEVEL")] public int openLevel;

    [ExcelKey("SELL_TYPE")] public eITEM_TYPE sellType;

    /// <summary>What it costs before that.</summary>
    [ExcelKey("NCOUNT")] public uint openPrice;

    /// <summary>0 for none.</summary>
    [ExcelKey("DEFAULT_EMOTICON")] public int mEmoticonId;

    /// <summary>The server has opened it.</summary>
    public bool openSeverCertificate;
}

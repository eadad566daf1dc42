namespace Q4;

/// <summary>A golfer: as the table has it, and as the player's own with all that it has learned.</summary>
public sealed class CharacterSlotData
{
    const int FirstLevel = 1;

    [ExcelKey("IDX")] public eCHAR_TYPE mCharType = eCHAR_TYPE.NONE;

    /// <summary>A text key.</summary>
    [ExcelKey("NAME")] public string name = "";

    /// <summary>The golfer's face.</summary>
    [ExcelKey("FACE_ICON")] public string icon = "";

    /// <summary>Golfers that aren't can't be had.</summary>
    [ExcelKey("ACTIVE")] public bool active;

    /// <summary>Plays along from the start, with guests too.</summary>
    [ExcelKey("DEFAULT")] public bool mDefault;

    public int level = FirstLevel;
    public long exp;
    public byte skillPoint;
    public byte naturePoint;

    /// <summary>How many rewards of its levels the player has fetched.</summary>
    public int rewardCntUntilNow;

    public byte costumeBookLevel;
    public int specialGearGroupId;

    /// <summary>The player's own golfer, by the server's word.</summary>
    public CharacterSlotData Own(CHARACTER_INFO info)
    {
        var own = (CharacterSlotData)MemberwiseClone();
        (own.level, own.exp) = (Math.Max(info.level, FirstLevel), info.exp);
        (own.skillPoint, own.naturePoint) = (info.skillPoint, info.naturePoint);
        own.rewardCntUntilNow = info.rewardCnt;
        own.costumeBookLevel = info.costumeBookLevel;
        own.specialGearGroupId = info.specialGearGroupId;
        return own;
    }
}

namespace Plumefrolic;

/// <content>All golfers in the game, and those that the player has.</content>
public sealed partial class CharacterSlotManager
{
    readonly List<CharacterSlotData> slots = BinaryParser.StartLoadData<CharacterSlotData>("CHARACTER_SLOT_TABLE_data");
    readonly SortedDictionary<eCHAR_TYPE, CharacterSlotData> mdicHaveCharacters = [];

    public IReadOnlyDictionary<eCHAR_TYPE, CharacterSlotData> GetAllHaveCharacter() => mdicHaveCharacters;

    /// <summary>
    /// The highest level among the player's golfers. Without any, it is the maximum, so that guests don't count as beginners.
    /// </summary>
    public int HighestLevel => mdicHaveCharacters.Values.Select(static golfer => golfer.level).DefaultIfEmpty(int.MaxValue).Max();

    /// <summary>Null for a golfer that players can't get.</summary>
    public CharacterSlotData? GetSlotInfo(eCHAR_TYPE type) => slots.Find(row => row.mCharType == type && row.active);

    public CharacterSlotData? GetHaveCharacterSlot(eCHAR_TYPE type) => mdicHaveCharacters.GetValueOrDefault(type);

    public bool hasCharacterSlot(eCHAR_TYPE type) => mdicHaveCharacters.ContainsKey(type);

    /// <summary>Removes the player's data, because another player may log in, or a guest may play.</summary>
    public void ResetMemoryData()
    {
        CurrentCharacter = eCHAR_TYPE.NONE;
        SelectCaddie(eCADDIE_TYPE.MAX);
        foreach (eCHAR_TYPE golfer in mdicHaveCharacters.Keys) Costumes.SetServerCostumeBookCharacterLevel(golfer, 0);
        ResetSelectedFriendCharacter();
        mdicHaveCharacters.Clear();
        mdicCharacterSkill.Clear();
        m_sDicCaddieInfo.Clear();
    }

    public void SetServerCharacterInfo(sGAME_ANS_CHARLIST_INFO answer)
    {
        mdicHaveCharacters.Clear();
        foreach (CHARACTER_INFO golfer in answer.charInfos) SetServerCreateCharInfo(golfer);
    }

    /// <summary>Ignores slots without a golfer.</summary>
    public void SetServerCreateCharInfo(CHARACTER_INFO golfer)
    {
        if (GetSlotInfo((eCHAR_TYPE)golfer.slotIndex) is not { } slot) return;
        mdicHaveCharacters.TryAdd(slot.mCharType, slot.CreateOwned(golfer));
        Costumes.SetServerCostumeBookCharacterLevel(slot.mCharType, golfer.costumeBookLevel);
        Changes.Mark();
    }

    /// <summary>Updates a golfer's level and experience.</summary>
    /// <returns>The skill points and nature points that are new.</returns>
    public (int SkillPoints, int NaturePoints) ApplyLevelFromServer(eCHAR_TYPE type, int level, int exp, int skillPoints, int naturePoints)
    {
        if (GetHaveCharacterSlot(type) is not { } golfer) return (skillPoints, naturePoints);
        (int, int) newPoints = (Math.Max(skillPoints - golfer.skillPoint, 0), Math.Max(naturePoints - golfer.naturePoint, 0));
        (golfer.level, golfer.exp) = (level, exp);
        ApplyPointsFromServer(type, skillPoints, naturePoints);
        return newPoints;
    }

    public void ApplyPointsFromServer(eCHAR_TYPE type, int skillPoints, int naturePoints)
    {
        if (GetHaveCharacterSlot(type) is { } golfer) (golfer.skillPoint, golfer.naturePoint) = ((byte)skillPoints, (byte)naturePoints);
        Changes.Mark();
    }

    public void ApplyRewardCountFromServer(eCHAR_TYPE type, int rewardCount)
    {
        if (GetHaveCharacterSlot(type) is { } golfer) golfer.rewardCntUntilNow = rewardCount;
        Changes.Mark();
    }
}

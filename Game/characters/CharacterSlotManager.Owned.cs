namespace Plumefrolic;

/// <content>The golfers that the player has, as the server tells them.</content>
public sealed partial class CharacterSlotManager
{
    readonly SortedDictionary<eCHAR_TYPE, CHARACTER_INFO> owned = [];

    public IReadOnlyCollection<eCHAR_TYPE> OwnedCharacters => owned.Keys;

    /// <summary>Another player logs in.</summary>
    public void ResetMemoryData() => owned.Clear();

    public CHARACTER_INFO? GetOwned(eCHAR_TYPE type) => owned.GetValueOrDefault(type);

    public void SetServerCharacterInfo(sGAME_ANS_CHARLIST_INFO answer)
    {
        owned.Clear();
        foreach (CHARACTER_INFO golfer in answer.charInfos) SetServerCreateCharInfo(golfer);
    }

    /// <summary>A slot that no golfer has is empty.</summary>
    public void SetServerCreateCharInfo(CHARACTER_INFO golfer)
    {
        var type = (eCHAR_TYPE)golfer.slotIndex;
        if (type < eCHAR_TYPE.TYPE_COUNT) owned[type] = golfer;
    }

    /// <summary>Takes over what a golfer has learned.</summary>
    /// <returns>The skill points and nature points that are new.</returns>
    public (int SkillPoints, int NaturePoints) ApplyLevelFromServer(eCHAR_TYPE type, int level, int exp, int skillPoints, int naturePoints)
    {
        if (GetOwned(type) is not { } golfer) return (skillPoints, naturePoints);
        (int, int) gained = (Math.Max(skillPoints - golfer.skillPoint, 0), Math.Max(naturePoints - golfer.naturePoint, 0));
        (golfer.level, golfer.exp, golfer.skillPoint, golfer.naturePoint) = (level, exp, (byte)skillPoints, (byte)naturePoints);
        return gained;
    }
}

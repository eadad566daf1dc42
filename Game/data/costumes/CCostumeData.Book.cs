namespace Plumefrolic;

/// <content>The costume book: the costumes that the player has added, and the rewards that can be claimed.</content>
public sealed partial class CCostumeData
{
    List<int> costumeBookList = [];
    List<int> costumeBookCompleteList = [];

    /// <summary>Only existing golfers have a level.</summary>
    readonly Dictionary<eCHAR_TYPE, int> characterCostumeBookLevel = GolferRoster.All.ToDictionary(static golfer => golfer, static _ => 0);

    public void SetServerCostumeBookInfo(sGAME_ANS_COSTUME_BOOK_INFO answer) =>
        (costumeBookList, costumeBookCompleteList) = ([.. answer.costumeBookList], [.. answer.costumeBookCompleteList]);

    /// <summary>Remembers the sets whose reward was claimed. The inventory handles the rewards themselves.</summary>
    public void SetServerCostumeBookReward(sGAME_ANS_COSTUME_BOOK_COMPLETE answer) =>
        costumeBookCompleteList = [.. costumeBookCompleteList.Union(answer.costumeBookCompleteGroup)];

    public void SetServerCostumeBookCharacterLevel(sGAME_ANS_COSTUME_BOOK_LEVELUP answer) =>
        SetServerCostumeBookCharacterLevel(answer.charType, answer.costumeBookLevel);

    public void SetServerCostumeBookCharacterLevel(eCHAR_TYPE character, int level)
    {
        if (characterCostumeBookLevel.ContainsKey(character)) characterCostumeBookLevel[character] = level;
    }

    /// <summary>The clothes arrived in an earlier message and are already shown.</summary>
    public void SetServerCostumeBookUpdate(sGAME_NOT_COSTUME_BOOK_UPDATE notice)
    {
        costumeBookList.AddRange(notice.updateBookList);
        Changes.Mark();
    }

    public bool IsCompleteItem(int costumeId) => costumeBookList.Contains(costumeId);

    public bool IsCompleteBook(int group) => costumeBookCompleteList.Contains(group);

    public int GetCostumeBookLevel(eCHAR_TYPE character) => characterCostumeBookLevel.GetValueOrDefault(character);

    bool IsReadyReward(CostumeBookSet set) => !IsCompleteBook(set.group_id) && set.Parts.All(IsCompleteItem);

    public bool IsReadyCostumeBookReward(eCHAR_TYPE character) =>
        costumeCombineBookSetScript.Exists(set => set.character == character && IsReadyReward(set));

    public bool IsReadyCostumeBookRewardAllCharacter() => costumeCombineBookSetScript.Exists(IsReadyReward);

    /// <summary>Whether enough costumes are in the book for the golfer's next level.</summary>
    public bool IsReadyCostumeBookLevelup(eCHAR_TYPE character)
    {
        int level = GetCostumeBookLevel(character);
        if (level >= GetBookMaxLevel(character)) return false;
        int registered = costumeCombineBookSetScript.Where(set => set.character == character).Sum(set => set.Parts.Count(IsCompleteItem))
            + GetCostumeBookSingleList(character).Values.Sum(group => group.Count(single => IsCompleteItem(single.costume_id)));
        return registered >= GetNeedCostumeCount(character, level + 1);
    }

    public bool IsReadyReward(eCHAR_TYPE character) => IsReadyCostumeBookReward(character) || IsReadyCostumeBookLevelup(character);

    public bool IsReadyRewardAllCharacter() =>
        IsReadyCostumeBookRewardAllCharacter() || characterCostumeBookLevel.Keys.Any(IsReadyCostumeBookLevelup);
}

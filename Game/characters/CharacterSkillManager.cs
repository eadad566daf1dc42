namespace Q4;

/// <summary>What golfers can do, by the tables.</summary>
public sealed class CharacterSkillManager : Singleton<CharacterSkillManager>
{
    readonly List<CharacterData> characters = BinaryParser.StartLoadData<CharacterData>("CHARACTER_TABLE_data");

    public CharacterData? GetCharacterData(eCHAR_TYPE type) => characters.Find(row => row.charType == type);
}

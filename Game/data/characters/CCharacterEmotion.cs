/*
 * Loads the photograph poses, one row per golfer, and looks them up by golfer type. Parse ends
 * with Init, because a row offers only empty poses until they are built from its columns.
 */
namespace Plumefrolic;

/// <summary>The poses of all golfers for photographs.</summary>
public sealed class CCharacterEmotion : Singleton<CCharacterEmotion>
{
    readonly Dictionary<eCHAR_TYPE, CharacterEmotion> m_dicCharacterEmotion = [];

    public void Parse()
    {
        m_dicCharacterEmotion.Clear();
        foreach (CharacterEmotion row in BinaryParser.StartLoadData<CharacterEmotion>("CHARACTER_SCREENSHOT_EMOTION_TABLE_data"))
            m_dicCharacterEmotion.TryAdd(row.charType, row);
        Init();
    }

    /// <summary>Restarts the poses of all golfers.</summary>
    public void Init()
    {
        foreach (CharacterEmotion emotion in m_dicCharacterEmotion.Values) emotion.Init();
    }

    /// <summary>
    /// Null for a golfer without a row.
    /// </summary>
    public CharacterEmotion? GetEmotion(eCHAR_TYPE type) => m_dicCharacterEmotion.GetValueOrDefault(type);
}

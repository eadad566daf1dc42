namespace Plumefrolic;

/// <content>The objects that golfers hold during movements, and the movements that some outfits change.</content>
public sealed partial class CharacterSlotManager
{
    readonly Dictionary<(eCHAR_TYPE, PLAYERANIMATION, int), CharacterThemeAnimation> m_sDicCharacterThemeAnimation = [];
    readonly Dictionary<(eCHAR_TYPE, PLAYERANIMATION), CharacterNormalAnimation> m_sDicCharacterNormalAnimation = [];

    public void Parse()
    {
        CharacterThemeAnimationParse("THEME_TABLE_data");
        CharacterNormalAnimationParse("CHARACTER_ANIMATION_PROP_TABLE_data");
    }

    /// <summary>Rows are named after their clips, as "D01_APPEAR01_THEME03".</summary>
    public void CharacterThemeAnimationParse(string path)
    {
        const int ThemeSuffixLength = 10;
        foreach (CharacterThemeAnimation row in BinaryParser.StartLoadData<CharacterThemeAnimation>(path))
        {
            if (row.name.Length <= ThemeSuffixLength + 4 || !int.TryParse(row.name.AsSpan(row.name.Length - 2), out row.themeno)) continue;
            row.chartype = ParseGolfer(row.name);
            row.ani = XMLUtil.StringToEnum("PA_" + row.name[4..^ThemeSuffixLength], PLAYERANIMATION.PA_COUNT);
            if (IsComplete(row) && row.themeno > 0)
                m_sDicCharacterThemeAnimation.TryAdd((row.chartype, row.ani, row.themeno), row);
        }
    }

    public void CharacterNormalAnimationParse(string path)
    {
        foreach (CharacterNormalAnimation row in BinaryParser.StartLoadData<CharacterNormalAnimation>(path))
        {
            if (row.animation.Length <= 4) continue;
            row.chartype = ParseGolfer(row.animation);
            row.ani = XMLUtil.StringToEnum(CUtil.GetAnimationStrFromClipName(row.animation[4..]), PLAYERANIMATION.PA_COUNT);
            if (IsComplete(row)) m_sDicCharacterNormalAnimation.TryAdd((row.chartype, row.ani), row);
        }
    }

    static bool IsComplete(CharacterNormalAnimation row) => row.chartype != eCHAR_TYPE.NONE && row.ani != PLAYERANIMATION.PA_COUNT;

    static eCHAR_TYPE ParseGolfer(string clip) => XMLUtil.StringToEnum(clip[..3], eCHAR_TYPE.NONE);

    public CharacterThemeAnimation GetCharacterThemeAnimation(eCHAR_TYPE chartype, PLAYERANIMATION ani, int themeno) =>
        m_sDicCharacterThemeAnimation.GetValueOrDefault((chartype, ani, themeno), CharacterThemeAnimation.NULL);

    public CharacterNormalAnimation GetCharacterNormalAnimation(eCHAR_TYPE chartype, PLAYERANIMATION ani) =>
        m_sDicCharacterNormalAnimation.GetValueOrDefault((chartype, ani), CharacterNormalAnimation.NULL);
}

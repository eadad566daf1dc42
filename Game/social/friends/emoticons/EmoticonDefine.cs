namespace Q4;

public static class EmoticonDefine
{
    /// <summary>The key of the setting that hides all emoticons if it is greater than 0.</summary>
    public const string EMOTICON_BLOCK = "EMOTIOCN_BLOCK";

    public static bool IsBlocked
    {
        get => Settings.Current.GetInt(EMOTICON_BLOCK, 0) > 0;
        set => Settings.Current.Set(EMOTICON_BLOCK, value ? 1 : 0);
    }
}

namespace Plumefrolic;

/// <summary>The voice lines of golfers and caddies for their animations.</summary>
public sealed class SoundVoiceAnimationData : Singleton<SoundVoiceAnimationData>
{
    const string Table = "SOUND_VOICE_ANIMATION_TABLE_data";

    readonly Dictionary<string, List<string>> m_sSoundVoiceAnimationDicKor = [];
    readonly Dictionary<string, List<string>> m_sSoundVoiceAnimationDicJpn = [];

    public void Parse()
    {
        m_sSoundVoiceAnimationDicKor.Clear();
        m_sSoundVoiceAnimationDicJpn.Clear();
        foreach (SoundVoiceAnimation row in BinaryParser.StartLoadData<SoundVoiceAnimation>(Table, autoArray: true))
        {
            if (row.voices_kor is { } korean) m_sSoundVoiceAnimationDicKor.TryAdd(row.animation, GetClips(korean));
            if (row.voices_jpn is { } japanese) m_sSoundVoiceAnimationDicJpn.TryAdd(row.animation, GetClips(japanese));
        }
    }

    /// <summary>The clips before the first empty cell.</summary>
    static List<string> GetClips(string[] cells) =>
        [.. cells.TakeWhile(static cell => cell.Length > 0 && !cell.Equals("null", StringComparison.OrdinalIgnoreCase))];

    /// <summary>A random line of the golfer for this animation; empty if there is none.</summary>
    public string GetPlayerVoiceRandom(eCHAR_TYPE chartype, PLAYERANIMATION ani) =>
        GetVoiceRandom(Enum.GetName(chartype)!, Enum.GetName(ani)!);

    public string GetCaddieVoiceRandom(eCADDIE_TYPE caddietype, PETANIMATION ani) =>
        GetVoiceRandom(Enum.GetName(caddietype)!, Enum.GetName(ani)!);

    /// <param name="animationstr">As in "D02_HOLE_BIRDIE01".</param>
    public string GetVoiceRandom(ReadOnlySpan<char> animationstr)
    {
        Dictionary<string, List<string>> voices = Options.VoiceLanguage == GameOptionManager.eVoiceLanguage.jpn
            ? m_sSoundVoiceAnimationDicJpn
            : m_sSoundVoiceAnimationDicKor;
        if (!voices.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(animationstr, out List<string>? clips) || clips.Count == 0)
            return "";
        return clips[RandomSource.Shared.Range(0, clips.Count)];
    }

    /// <summary>An animation without a number counts as the first of its kind.</summary>
    string GetVoiceRandom(string speaker, string animation)
    {
        Span<char> key = stackalloc char[64];
        ReadOnlySpan<char> animationName = animation.AsSpan("PA_".Length);
        key.TryWrite($"{speaker}_{animationName}{(char.IsAsciiDigit(animationName[^1]) ? "" : "01")}", out int length);
        return GetVoiceRandom(key[..length]);
    }
}

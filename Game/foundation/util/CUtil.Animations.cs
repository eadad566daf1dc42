namespace Plumefrolic;

/// <content>Converts a golfer's action to the name of its animation clip, and back.</content>
public static partial class CUtil
{
    const string Prefix = "PA_";
    const string Loop = "_LOOP";

    /// <summary>Clips are numbered: APPEAR01, HOLE_PAR02, HOLE_PAR01_LOOP.</summary>
    public static string GetAnimationStateName(PLAYERANIMATION animation)
    {
        string name = animation.ToString()[Prefix.Length..];
        bool loops = name.EndsWith(Loop, StringComparison.Ordinal);
        string stem = loops ? name[..^Loop.Length] : name;
        if (stem is not [.., >= '0' and <= '9', >= '0' and <= '9']) stem += "01";
        return loops ? stem + Loop : stem;
    }

    public static string GetAnimationStrFromClipName(string clip)
    {
        if (clip.EndsWith("01" + Loop, StringComparison.Ordinal)) clip = clip[..^(2 + Loop.Length)] + Loop;
        else if (clip.EndsWith("01", StringComparison.Ordinal)) clip = clip[..^2];
        return Prefix + clip;
    }

    public static string GetPetAnimationStateName(PETANIMATION animation) => animation.ToString()[Prefix.Length..];

    public static string GetPetAnimationStrFromClipName(string clip) => Prefix + clip;
}

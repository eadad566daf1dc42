/*
 * Maps enum names to clip names by cutting or adding the prefix and the number 01, which enum
 * names leave out; pet clips carry no added number.
 */
namespace Plumefrolic;

/// <content>Converts a golfer's action to the name of its animation clip, and back.</content>
public static partial class CUtil
{
    const string ActionPrefix = "PA_";
    const string LoopSuffix = "_LOOP";

    /// <summary>Clips are numbered: APPEAR01, HOLE_PAR02, HOLE_PAR01_LOOP.</summary>
    public static string GetAnimationStateName(PLAYERANIMATION animation)
    {
        // Cuts three characters unchecked, so every enum name must start with PA_.
        string name = animation.ToString()[ActionPrefix.Length..];
        bool isLoop = name.EndsWith(LoopSuffix, StringComparison.Ordinal);
        string baseName = isLoop ? name[..^LoopSuffix.Length] : name;
        // The number belongs before _LOOP, hence the suffix is set aside first: PA_HOLE_PAR_LOOP
        // becomes HOLE_PAR01_LOOP.
        if (baseName is not [.., >= '0' and <= '9', >= '0' and <= '9']) baseName += "01";
        return isLoop ? baseName + LoopSuffix : baseName;
    }

    public static string GetAnimationStrFromClipName(string clip)
    {
        // Only 01 is dropped; HOLE_PAR02 keeps its number.
        if (clip.EndsWith("01" + LoopSuffix, StringComparison.Ordinal)) clip = clip[..^(2 + LoopSuffix.Length)] + LoopSuffix;
        else if (clip.EndsWith("01", StringComparison.Ordinal)) clip = clip[..^2];
        return ActionPrefix + clip;
    }

    public static string GetPetAnimationStateName(PETANIMATION animation) => animation.ToString()[ActionPrefix.Length..];

    public static string GetPetAnimationStrFromClipName(string clip) => ActionPrefix + clip;
}

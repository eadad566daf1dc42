using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <summary>The small functions that the whole game shares.</summary>
public static partial class CUtil
{
    const int MaxSpringSteps = 300;

    /// <summary>If the bounds are swapped, <paramref name="min"/> is checked first.</summary>
    public static int GetMinMaxRestriction(int number, int min, int max) => number < min ? min : number > max ? max : number;

    public static float GetMinMaxRestriction(float number, float min, float max) => number < min ? min : number > max ? max : number;

    /// <summary>Ratios outside 0 to 1 extrapolate.</summary>
    public static float GetLerpValue(float from, float to, float ratio) => from + (to - from) * ratio;

    /// <summary>Maps an input from its own range to another one.</summary>
    public static float GetLerpValue(float from, float to, float inputfrom, float inputto, float input) =>
        inputfrom == inputto ? from : GetLerpValue(from, to, (input - inputfrom) / (inputto - inputfrom));

    public static int GetFloorPercent(float current, float maximum)
    {
        float percent = MathF.Floor(current / maximum * 100f);
        return float.IsFinite(percent) ? (int)Math.Clamp(percent, 0f, 100f) : 0;
    }

    /// <summary>The aspect ratio of a screen in the smallest whole numbers.</summary>
    public static (int X, int Y) GetAspectRatio(int screenX, int screenY)
    {
        int divisor = (int)BigInteger.GreatestCommonDivisor(screenX, screenY);
        return divisor == 0 ? (0, 0) : (screenX / divisor, screenY / divisor);
    }

    /// <summary>A stat as shown to players.</summary>
    public static int GetChangeUIStat(int value) => (int)(value * 0.1f);

    /// <summary>Truncates instead of rounding.</summary>
    public static float RoundToDecimal(float value, uint decimals)
    {
        float power = MathF.Pow(10f, decimals);
        return MathF.Truncate(value * power) / power;
    }

    /// <summary>Returns the distance unchanged: only labels distinguish yards from metres.</summary>
    public static float GetYardFromMeter(float distance) => distance;

    public static float GetUnionAppliedValue(float input, eUNION_TYPE union, float value) => union switch
    {
        eUNION_TYPE.ABSOLUTE => value,
        eUNION_TYPE.MULTIPLICATION => input * value,
        eUNION_TYPE.ADDITION => input + value,
        _ => input,
    };

    public static string GetUnionDescString(eUNION_TYPE union, float value) => union switch
    {
        eUNION_TYPE.ADDITION => (value < 0f ? "-" : "+") + Math.Abs(value).ToString(CultureInfo.InvariantCulture),
        eUNION_TYPE.MULTIPLICATION => "*" + value.ToString(CultureInfo.InvariantCulture),
        eUNION_TYPE.ABSOLUTE => value.ToString(CultureInfo.InvariantCulture),
        _ => "",
    };

    /// <summary>
    /// Moves a value towards its target in steps of one millisecond. A spring that is too strong for such steps doesn't move it.
    /// </summary>
    public static float SpringDamp(float current, float target, float springconst, float runtime)
    {
        if (current == target) return current;
        float factor = GetSpringFactor(springconst);
        for (int steps = GetSpringStepCount(runtime); steps > 0; steps--) current += factor * (target - current);
        return current;
    }

    static float GetSpringFactor(float springconst) => springconst * 0.04f is <= 1f and var factor ? factor : 0f;

    static int GetSpringStepCount(float runtime) => float.IsFinite(runtime) ? (int)Math.Min(runtime * 1000f, MaxSpringSteps) : 0;
}

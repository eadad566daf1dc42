/*
 * Keeps shot effects in one dictionary, keyed by type and source. AddBuffEffect piles values up,
 * and GetBuffEffectValue totals a type over its sources. Clear drops one source and leaves the
 * others alone.
 */
namespace Q4;

/// <summary>The effects that make the current shot easier: their strength, by type and source.</summary>
public sealed class BuffManager : Singleton<BuffManager>
{
    readonly Dictionary<(eBUFF_TYPE Type, eBUFF_SOURCE_TYPE Source), int> values = [];

    public static eBUFF_TYPE GetBuffTypeAsSpendItem(eSPEND_TYPE type) => type switch
    {
        eSPEND_TYPE.PUTTINGGUIDE => eBUFF_TYPE.GUIDE_LINE,
        eSPEND_TYPE.PERFECTDRINK => eBUFF_TYPE.PERFECT,
        eSPEND_TYPE.DROPZONEGUIDE => eBUFF_TYPE.DROPZONE_GUIDE,
        eSPEND_TYPE.TEE => eBUFF_TYPE.TEE,
        eSPEND_TYPE.WINDSHIELD => eBUFF_TYPE.WINDCUT,
        _ => eBUFF_TYPE.COUNT,
    };

    /// <summary>The sum of all sources.</summary>
    public int GetBuffEffectValue(eBUFF_TYPE type)
    {
        int sum = 0;
        for (eBUFF_SOURCE_TYPE source = 0; source < eBUFF_SOURCE_TYPE.COUNT; source++) sum += values.GetValueOrDefault((type, source));
        return sum;
    }

    /// <summary>
    /// Adds to the pair's value instead of replacing it: 3 and then 2 make 5.
    /// </summary>
    public void AddBuffEffect(eBUFF_TYPE type, eBUFF_SOURCE_TYPE source, int value) =>
        values[(type, source)] = values.GetValueOrDefault((type, source)) + value;

    public void Clear(eBUFF_SOURCE_TYPE source)
    {
        // COUNT is included because GetBuffTypeAsSpendItem returns it for items without an effect;
        // a value added under it must go too.
        for (eBUFF_TYPE type = 0; type <= eBUFF_TYPE.COUNT; type++) values.Remove((type, source));
    }
}

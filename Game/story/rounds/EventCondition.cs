using System.Globalization;

namespace Plumefrolic;

/// <summary>What scenes in rounds go by.</summary>
/// <param name="Level">Of the golfer.</param>
/// <param name="Lie">Where the ball lies.</param>
/// <param name="Repeat">How many scenes the round has had.</param>
/// <param name="Power">Of the golfer.</param>
public readonly record struct EventCondition(int Level, TERRAINGROUP Lie, int Repeat, int Power)
{
    /// <summary>Parts that nobody knows are passed over. Of several lies, the last part decides.</summary>
    public bool Fulfils(string condition)
    {
        bool pass = true;
        foreach (string part in condition.Split(','))
        {
            if (part.Split(':') is not [var key, var value]) continue;
            switch (key)
            {
                case "TERRAIN":
                    string lie = $"{Lie}";
                    pass = value.Split('/').Any(name => lie == $"TG_{name.ToUpperInvariant()}");
                    break;
                case "LV" or "REPEAT" or "DIST":
                    if (!int.TryParse(value, CultureInfo.InvariantCulture, out int wanted)) return false;
                    if (key switch { "LV" => Level < wanted, "DIST" => Power < wanted, _ => Repeat != wanted }) return false;
                    break;
            }
        }
        return pass;
    }
}

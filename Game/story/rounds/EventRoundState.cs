using System.Globalization;

namespace Plumefrolic;

/// <summary>The state of a round, on which the conditions of scenes depend.</summary>
/// <param name="Level">The golfer's level.</param>
/// <param name="Lie">Where the ball lies.</param>
/// <param name="SceneCount">The number of scenes in this round so far.</param>
/// <param name="Power">The golfer's power.</param>
public readonly record struct EventRoundState(int Level, TERRAINGROUP Lie, int SceneCount, int Power)
{
    /// <summary>Whether a condition is met. Unknown parts are ignored. If there are several lies, the last part decides.</summary>
    public bool Meets(string condition)
    {
        bool isMet = true;
        foreach (string part in condition.Split(','))
        {
            if (part.Split(':') is not [var key, var value]) continue;
            switch (key)
            {
                case "TERRAIN":
                    string lie = $"{Lie}";
                    isMet = value.Split('/').Any(name => lie == $"TG_{name.ToUpperInvariant()}");
                    break;
                case "LV" or "REPEAT" or "DIST":
                    if (!int.TryParse(value, CultureInfo.InvariantCulture, out int required)) return false;
                    if (key switch { "LV" => Level < required, "DIST" => Power < required, _ => SceneCount != required }) return false;
                    break;
            }
        }
        return isMet;
    }
}

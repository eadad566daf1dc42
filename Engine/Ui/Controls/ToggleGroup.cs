/*
 * Keeps the joined toggles and switches the others off when one turns on; a toggle asks CanTurnOff
 * before it goes off.
 */
namespace Engine;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> members = [];

    /// <summary>Whether the player may switch the last one off.</summary>
    public bool AllowNone { get; set; }

    public Toggle? SelectedToggle => members.Find(static toggle => toggle.IsOn);

    internal void Join(Toggle toggle)
    {
        if (members.Contains(toggle)) return;
        members.Add(toggle);
        if (toggle.IsOn) TurnOthersOff(toggle, notify: false);
    }

    internal void Leave(Toggle toggle) => members.Remove(toggle);

    /// <summary>
    /// During TurnOthersOff the chosen toggle is already on, so the others pass this check.
    /// </summary>
    internal bool CanTurnOff(Toggle toggle) =>
        AllowNone || members.Exists(other => !ReferenceEquals(other, toggle) && other.IsOn) || !members.Contains(toggle);

    internal void TurnOthersOff(Toggle chosen, bool notify)
    {
        // Loops over a copy, because listeners to Changed may make toggles join or leave
        // meanwhile.
        foreach (Toggle other in members.ToArray())
        {
            if (ReferenceEquals(other, chosen) || !other.IsOn) continue;
            if (notify) other.IsOn = false;
            else other.SetQuietly(false);
        }
    }
}

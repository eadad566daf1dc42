namespace Plumefrolic;

/// <summary>Shows testers which device the game runs on.</summary>
public sealed class DeviceCheck : Component
{
    public Q4Text label;

    [CheatMenu("Cheat/Screen/Device", Help = "Shows or hides this machine's memory and processor")]
    static void Switch() => Cheat.Toggle("UI_DeviceCheck");

    protected override void OnStarted()
    {
        long megabytes = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
        label.text = $"System Memory: {megabytes}MB\n{CoreName(Environment.ProcessorCount)}-Core";
    }

    protected override void OnFrame() => label.Enabled = CEngine.Instance is not { m_nTestUIRemoveForMovie: > 0 };

    static string CoreName(int cores) => cores switch
    {
        < 2 => "Single",
        2 => "Dual",
        3 => "Triple",
        4 => "Quad",
        6 => "Hexa",
        8 => "Octa",
        12 => "Magni",
        _ => $"{cores}",
    };
}

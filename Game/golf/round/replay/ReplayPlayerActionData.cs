namespace Plumefrolic;

/// <summary>An action of the golfer's player, with its time in seconds since the address.</summary>
public sealed class ReplayPlayerActionData(float time, byte[] actionData)
{
    public const int Length = 100;

    public ReplayPlayerActionData() : this(0f, new byte[Length]) { }

    public float Time { get; set; } = time;

    public byte[] PlayerActionData { get; set; } = actionData;
}

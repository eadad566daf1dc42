namespace Plumefrolic;

/// <summary>The program's root object.</summary>
public sealed partial class CEngine : SingletonMono<CEngine>
{
    public bool IsInGameState() => false;
}

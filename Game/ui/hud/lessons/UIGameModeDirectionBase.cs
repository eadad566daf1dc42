namespace Plumefrolic;

/// <summary>A banner at the start and the end of a mode.</summary>
public abstract class UIGameModeDirectionBase : UIGameBase;

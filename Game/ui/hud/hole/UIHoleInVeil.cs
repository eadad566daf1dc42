namespace Plumefrolic;

/// <summary>Darkens the course a little during the celebration of a hole-in-one.</summary>
public sealed class UIHoleInVeil : UIGameBase;

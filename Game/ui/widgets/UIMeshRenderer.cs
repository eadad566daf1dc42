namespace Plumefrolic;

/// <summary>A flat mesh on a screen.</summary>
public sealed class UIMeshRenderer : MeshImage;

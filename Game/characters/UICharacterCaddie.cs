namespace Plumefrolic;

/// <summary>The screen on which the player looks at a caddie.</summary>
public sealed class UICharacterCaddie : SingletonMono<UICharacterCaddie>
{
    public eCADDIE_TYPE m_eCurCaddieType = eCADDIE_TYPE.MAX;
}

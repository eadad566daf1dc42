namespace Plumefrolic;

/// <content>The golfer's look.</content>
public partial class CPlayer
{
    public CPlayerShader? m_sPlayerShaderObject;
    public CPlayerIK? m_sPlayerIKObject;
    public CPlayerShadow? m_sPlayerShadowObject;

    public CPet? m_CPet;
}

namespace Plumefrolic;

/// <summary>Whether an emote is a picture or words.</summary>
public enum eEMOTICON_TYPE
{
    IMAGE,
    TEXT,
}

namespace Plumefrolic;

/// <summary>Whether an emoticon is a picture or a phrase.</summary>
public enum eEMOTICON_TYPE
{
    IMAGE,
    TEXT,
}

namespace Q4;

public enum eTextForm
{
    None,
    Comma,
}

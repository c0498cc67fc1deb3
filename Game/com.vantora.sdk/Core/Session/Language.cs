namespace Vantora;

/// <summary>The names are the codes that the platform's pages understand.</summary>
public enum Language
{
    none = 0,
    en = 1,
    zh = 2,
    cn = 3,
    ja = 4,
    ko = 5,
    vi = 6,
    th = 7,
    de = 8,
    fr = 9,
    es = 10,
    phi = 11,
    ms = 12,
    @in = 13,
    ru = 14,
}

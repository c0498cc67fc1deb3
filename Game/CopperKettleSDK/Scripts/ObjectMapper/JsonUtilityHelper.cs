namespace NSCopperKettle;

public static class JsonUtilityHelper
{
    /// <summary>For answers that are a bare list, without an object around it.</summary>
    public static List<T> GetJsonList<T>(string json) => Json.Read<List<T>>(json) ?? [];
}

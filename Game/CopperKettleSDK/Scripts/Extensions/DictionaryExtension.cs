namespace NSCopperKettle;

public static class DictionaryExtension
{
    public static void SafeAdd<K, V>(this Dictionary<K, V> dictionary, K key, V value) where K : notnull => dictionary[key] = value;
    public static void SafeRemove<K, V>(this Dictionary<K, V> dictionary, K key, V value) where K : notnull => dictionary.Remove(key);
}

namespace Vantora.Tests.Core;

using Vantora.Core;

public class ParsingTests
{
    [Theory]
    [InlineData("vantora1://TopUpCompleted?orderId=A%20B+C", "topupcompleted", "orderId=A B+C")]
    [InlineData("vantora1://a/b/", "a/b", null)]
    [InlineData("close", "close", null)]
    [InlineData("?x=1", "", "x=1")]
    [InlineData("s://p?back=http://h/", "p", "back=http://h/")]
    [InlineData("p?back=http://h/", "p", "back=http://h/")]
    [InlineData("s://p?a=&=b&a=b=c&d&K=1&K=2", "p", "a=|=b|K=2")]
    public void Links_name_a_message_and_its_arguments(string link, string path, string? arguments)
    {
        var message = DeepLinkMessageParser.Parse(link);
        Assert.Equal(path, message.Path);
        var query = message.QueryParams?.Select(pair => $"{pair.Key}={pair.Value}");
        Assert.Equal(arguments, query is null ? null : string.Join('|', query));
    }

    [Theory]
    [InlineData("userlogin?accessToken=a%26b&refreshToken=x+y", "userlogin", "accessToken=a&b|refreshToken=x y")]
    [InlineData("vantora1://close", "close", "vantora1://close=")]
    [InlineData("openurl?url=https://h/?a=1", "openurl", "url=https://h/?a=1")]
    [InlineData("p?a=1&&a=2&=b", "p", "a=2|=b=")]
    [InlineData("not a host", "", "not a host=")]
    [InlineData(" ", "", "")]
    public void Page_messages_are_addresses_too(string text, string path, string arguments)
    {
        Assert.Equal(path, text.GetUrlCommandPath());
        Assert.Equal(arguments, string.Join('|', text.ParseQueryString().ToStrings().Select(pair => $"{pair.Key}={pair.Value}")));
    }

    [Theory]
    [InlineData("http://h/a/", "http://h:80/a#top", true)]
    [InlineData("https://h", "https://h:443/", true)]
    [InlineData("http://h/a", "http://h/b", false)]
    [InlineData("http://h/a?x=1", "http://h/a", false)]
    [InlineData("http://h/a", "", true)]
    [InlineData("page/", "page", true)]
    public void A_loaded_page_is_recognised(string requested, string loaded, bool same) =>
        Assert.Equal(same, WebViewNavigationUrlComparer.MatchesRequestedUrl(requested, loaded));

    [Fact]
    public void A_request_carries_its_arguments_and_credentials()
    {
        var options = new NetworkRequestOptions
        {
            Url = "http://h/?a=1",
            QueryParams = { ["b c"] = "d&e=f" },
            Headers = { ["authorization"] = "old", ["content-type"] = "text/plain" },
            Authorization = "token",
            DeviceId = " ",
            Body = "{}",
        };
        Assert.Equal("http://h/?a=1&b%20c=d%26e%3Df", NetworkRequestBuilder.BuildUrl(options));
        var headers = NetworkRequestBuilder.BuildHeaders(options);
        Assert.Equal(["Bearer token", "text/plain"], headers.Values);

        options.Headers.Clear();
        Assert.Equal("application/json", NetworkRequestBuilder.BuildHeaders(options)["Content-Type"]);
    }

    [Fact]
    public void A_failure_without_words_gets_some_on_its_way_to_the_game()
    {
        var plain = SdkManagerResultMapper.ToUserProfileResult(new VantoraUserResult(false));
        Assert.Equal((ErrorCode.Unknown, "An error occurred."), (plain.ErrorCode, plain.Message));
        Assert.Equal(ErrorCode.Account_Bind_Failed, SdkManagerResultMapper.ToErrorResult(plain, ErrorCode.Account_Bind_Failed).errorCode);

        var canceled = SdkResult<string>.Failure(ErrorCode.Login_Cancel, "");
        var error = SdkManagerResultMapper.ToErrorResult(canceled, ErrorCode.Login_LoggedFailed);
        Assert.Equal((ErrorCode.Login_Cancel, ""), (error.errorCode, error.message));
    }
}

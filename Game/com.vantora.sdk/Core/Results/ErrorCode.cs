namespace Vantora;

/// <summary>Grouped by thousands: 1 start-up, 2 login, 3 account, 4 button, 5 purchases, 7 mode, 8 switched off, 9 inside the SDK.</summary>
public enum ErrorCode
{
    Unknown = 0,

    Init_Required = 1001,
    Init_InvalidArguments = 1002,
    Init_InvalidConfig = 1003,
    Init_InProgress = 1004,
    Init_AlreadyInitialized = 1005,

    Login_Required = 2001,
    Login_InvalidArguments = 2002,
    Login_AlreadyLoggedIn = 2003,
    Login_Cancel = 2004,
    Login_LoggedFailed = 2005,
    Login_Status_Check_Failed = 2006,
    LogOut_NotLoggedIn = 2101,
    LogOut_Failed = 2102,

    Account_Info_Fetch_Failed = 3001,
    Account_Bind_Invalid_Type = 3101,
    Account_Already_Bound = 3102,
    Account_Bind_Canceled = 3103,
    Account_Bind_Failed = 3104,
    Account_Bind_Check_Failed = 3105,
    Game_Account_ID_Required = 3106,

    Floating_Button_Locked = 4001,

    Transaction_InvalidArguments = 5001,
    Transaction_Canceled = 5002,
    Transaction_Failed = 5003,

    Mode_Not_Supported = 7001,

    Sdk_Disabled = 8001,

    Internal_DeviceID_Fetch_Failed = 9001,
    Internal_AccessToken_Fetch_Failed = 9002,
    Internal_RefreshToken_Fetch_Failed = 9003,
    Internal_Json_Process_Failed = 9004,
    Internal_SDK_Prefabs_Load_Failed = 9005,
}
